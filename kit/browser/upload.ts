import type { FileUpload, HttpAnswer, HttpTask } from '../phone'

/** Uploads directly to the file server: the relay takes only small requests. */
export function uploadFile({ url, headers = {}, fields = {}, file, progress }: FileUpload): HttpTask {
  const request = new XMLHttpRequest()
  const answer = new Promise<HttpAnswer>((resolve, reject) => {
    request.onload = () => resolve({ status: request.status, headers: {}, text: request.responseText })
    request.onerror = request.onabort = () => reject(new Error('no answer'))
  })
  answer.catch(() => {}) // a caller that aborts may ignore the rejection
  request.upload.onprogress = ({ loaded, total }) => total && progress?.(loaded / total)

  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append('file', file)
  request.open('POST', url)
  for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value)
  request.send(form)
  return { answer, abort: () => request.abort() }
}
