import { startPage } from '../frame/app'

startPage({ name: 'index', home: () => 'login', titled: true }, [], () => true)
