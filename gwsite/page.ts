/*
 * Mounts the file preview as a Vue app on `#gwh`.
 */
import { createApp } from 'vue'
import '../frame/style.css'
import Preview from './Preview.vue'

createApp(Preview).mount('#gwh')
