// The part of the PDF library that reads files, beside the page.
import './additions'
import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
