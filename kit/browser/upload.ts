import type { FileUpload, HttpAnswer, HttpTask } from '../phone'

/** Goes straight to its server, for the relay is made for small requests. */
export function uploadFile({ url, headers = {}, fields = {}, file, progress }: FileUpload): HttpTask {
  const request = new XMLHttpRequest()
  const answer = new Promise<HttpAnswer>((resolve, reject) => {
    request.onload = () => resolve({ status: request.status, headers: {}, text: request.responseText })
    request.onerror = request.onabort = () => reject(new Error('no answer'))
  })
  answer.catch(() => {}) // a caller that aborts need not wait for the answer
  request.upload.onprogress = ({ loaded, total }) => total && progress?.(loaded / total)

  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  request.open('POST', url)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  request.send(form)
  return { answer, abort: () => request.abort() }
}
