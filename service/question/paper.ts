/*
 * Prints question papers and pictures as PDF bytes. A question's text is split into pieces, the
 * pieces become boxes that know their width and how to draw themselves, and the boxes are laid out
 * in lines down the page. The functions of one writer share the height y: room is reserved first,
 * which may start a new page, then the line is drawn and y moves on. Page numbers come last, when
 * the number of pages is known, and only then is the document closed.
 */
import { close, open, type Document } from '../documents/pdf'
import type { Question } from './bank'
import { drawingAt } from './drawings'
import { ink, type Drawing } from './drawings/shapes'
import { piecesOf, type Piece } from './notation'

/**
 * Between the margins 595 − 2 · 56 = 483 points are left for a line, and a page is full at y =
 * 786.
 */
const [pageWidth, pageHeight, margin] = [595, 842, 56]
const faint = '#6B778F'

/** A document with each picture on a page of its own size. */
export async function printPictures(pictures: Uint8Array[]): Promise<Uint8Array> {
  const { default: PdfDocument } = await import('pdfkit')
  // No page is made in advance, since the size of each depends on its picture and a blank first
  // page would remain.
  const document = new PdfDocument({ margin: 0, autoFirstPage: false }) as Document & {
    openImage(picture: Buffer): { width: number; height: number } & Buffer
  }
  for (const picture of pictures) {
    const image = document.openImage(Buffer.from(picture))
    // The page takes the picture's proportions: 1190 by 800 gives a page 595 wide and 400 high.
    const height = (image.height / image.width) * pageWidth
    document.addPage({ size: [pageWidth, height], margin: 0 }).image(image, 0, 0, { width: pageWidth })
  }
  return close(document)
}

interface Paper {
  title: string
  /** The questions of each type, in the order of the paper. */
  sections: { name: string; questions: Question[] }[]
  withAnswers: boolean
}

export async function printPaper({ title, sections, withAnswers }: Paper): Promise<Uint8Array> {
  const document = await open([pageWidth, pageHeight])
  const { write, writeBeside, drawPicture, drawBeside, space, keep } = writer(document)

  write(title, { size: 19, centred: true })
  write(withAnswers ? '答案版' : '姓名：____________　　班级：____________　　得分：____________', {
    centred: true,
    color: faint,
  })
  // Counts through all sections, so the numbers do not start again with a new type.
  let number = 0
  sections.forEach(({ name, questions }, index) => {
    space(10)
    write(`${'一二三四五六七八九十'[index] ?? index + 1}、${name}（共 ${questions.length} 题）`, { size: 13 })
    for (const question of questions) {
      space(6)
      // Starts a new page when fewer than 80 points are left, so that a question does not begin at
      // the very foot.
      keep(80)
      // With isImg "1" the stem is a picture's address, so the number gets a line of its own and
      // the picture follows.
      const { materialName, materialImg, name: stem, isImg } = question
      if (materialImg) drawPicture(materialImg)
      else if (materialName) write(materialName, { color: faint })
      write(`${++number}. ${isImg === '1' ? '' : stem}`)
      if (isImg === '1') drawPicture(stem)
      writeOptions(question)
      if (withAnswers) writeAnswer(question)
      else if (Number(question.questType) > 4) space(110)
    }
  })

  function writeOptions(question: Question): void {
    // An empty option is left out, but written ones keep their letters: A, B and D stay so when C
    // is empty.
    const options = [...'ABCDEFG'].flatMap((letter) => {
      const text = question[`option${letter}` as 'optionA']
      return text ? { letter, text } : []
    })
    if (question.optionIsImgA === '1') drawBeside(options.map(({ text }) => text))
    else writeBeside(options.map(({ letter, text }) => `${letter}. ${text}`))
  }

  function writeAnswer({ answer, answerIsImg, analysis = '', analysisIsImg }: Question): void {
    write(`答案：${answerIsImg === '1' ? '' : answer}`, { indent: 18, color: '#2F6FE0' })
    if (answerIsImg === '1') drawPicture(answer)
    if (analysisIsImg === '1') drawPicture(analysis)
    else if (analysis) write(`解析：${analysis}`, { indent: 18, color: faint })
  }

  // The total stands in every footer, so this has to wait for the last question and then go back
  // through the buffered pages. The number, at y = 806, lies below the text.
  const { count } = document.bufferedPageRange()
  for (let page = 0; page < count; page++) {
    document.switchToPage(page)
    document
      .fontSize(9)
      .fillColor(faint)
      .text(`${page + 1} / ${count}`, 0, pageHeight - 36, { width: pageWidth, align: 'center', lineBreak: false })
  }
  return close(document)
}

interface Style {
  size?: number
  indent?: number
  color?: string
  centred?: boolean
}

/** What stands together on a line: a word, a Chinese sign, an exponent or a fraction. */
interface Box {
  width: number
  /** Above and below the middle of the line. */
  reach: number
  /**
   * Takes the left edge and the middle of the line, not its top, so that boxes of different
   * heights line up.
   */
  draw(x: number, middle: number): void
}

/** Writes down the pages, from one line to the next. */
function writer(document: Document) {
  // From Infinity nothing fits, so the first reserve adds a page and puts y at the top margin; a
  // space before that changes nothing.
  let y = Infinity
  const widths = new Map<string, number>()

  function widthOf(text: string, size: number): number {
    const key = `${size}${text}`
    // Measuring changes the document's font size, but only when the width is not kept yet, so each
    // drawing sets its own size.
    if (!widths.has(key)) widths.set(key, document.fontSize(size).widthOfString(text))
    return widths.get(key)!
  }

  // Makes room but does not use it: the callers add the height to y after drawing. On a break y
  // goes back to the margin, and a space asked for just before is dropped.
  function reserve(height: number): void {
    if (y + height <= pageHeight - margin) return
    document.addPage()
    y = margin
  }

  const textBox = (text: string, size: number, rise = 0): Box => ({
    width: widthOf(text, size),
    reach: size * 0.8 + Math.abs(rise),
    // The baseline lies 0.36 of the size below the middle, 3.96 points at size 11, and a rise
    // lifts it. Lines are already broken by the writer, so pdfkit must not break them.
    draw: (x, middle) =>
      void document
        .fontSize(size)
        .text(text, x, middle - rise + size * 0.36, { lineBreak: false, baseline: 'alphabetic' }),
  })

  function boxesOf(piece: Piece, size: number): Box[] {
    if (typeof piece === 'string') return words(piece).map((word) => textBox(word, size))
    if ('raised' in piece) return [textBox(piece.raised, size * 0.68, size * 0.42)]
    if ('lowered' in piece) return [textBox(piece.lowered, size * 0.68, size * -0.28)]
    const [over, under] = [piece.over, piece.under].map((part) =>
      piecesOf(part).flatMap((inner) => boxesOf(inner, size * 0.9)),
    )
    const [overWidth, underWidth] = [over, under].map(breadth)
    // Halves 10 and 6 wide give a bar of 14 in a box of 18; the upper half then starts at x + 4
    // and the lower at x + 6, both centred.
    const width = Math.max(overWidth, underWidth) + 4
    return [
      {
        width: width + 4,
        reach: size * 1.45,
        draw(x, middle) {
          drawRow(over, x + 2 + (width - overWidth) / 2, middle - size * 0.68)
          drawRow(under, x + 2 + (width - underWidth) / 2, middle + size * 0.68)
          document
            .moveTo(x + 2, middle)
            .lineTo(x + 2 + width, middle)
            .lineWidth(0.6)
            .stroke()
        },
      },
    ]
  }

  function drawRow(boxes: Box[], x: number, middle: number): void {
    for (const box of boxes) {
      box.draw(x, middle)
      x += box.width
    }
  }

  function write(text: string, { size = 11, indent = 0, color = ink, centred }: Style = {}): void {
    const room = pageWidth - 2 * margin - indent
    // The lookahead splits before a picture without eating its tag, from which the next step takes
    // the address.
    for (const part of text.split(/<br>|\n|(?=<img)/)) {
      const [, picture] = /^<img src="([^"]*)">/.exec(part) ?? []
      if (picture) drawPicture(picture)
      const paragraph = part.replace(/<\/?\w[^>]*>/g, '')
      // A picture alone leaves no empty line after it, whereas two breaks in a row do, because
      // lines starts with one empty line.
      if (picture && !paragraph) continue
      const lines: Box[][] = [[]]
      let taken = 0
      for (const box of piecesOf(paragraph).flatMap((piece) => boxesOf(piece, size))) {
        // A box wider than the room gets a line to itself; without the check of taken, an empty
        // line would go before it.
        if (taken + box.width > room && taken) {
          lines.push([])
          taken = 0
        }
        lines.at(-1)!.push(box)
        taken += box.width
      }
      for (const line of lines) {
        const reach = Math.max(size * 0.85, ...line.map((box) => box.reach))
        reserve(reach * 2)
        // Colours are set after reserve, because a new page begins with the default ones. The
        // stroke colour is for the bars of fractions.
        document.fillColor(color).strokeColor(color)
        drawRow(line, margin + indent + (centred ? (room - breadth(line)) / 2 : 0), y + reach)
        y += reach * 2
      }
    }
  }

  function drawPicture(address: string): void {
    const scale = 0.5
    const drawing = drawingAtAddress(address)
    if (!drawing) return
    // Leaves four points above and below: a drawing 200 high takes 108.
    const height = drawing.height * scale + 8
    reserve(height)
    place(drawing, margin + 18, y + 4, scale)
    y += height
  }

  /** Short texts share a line: four of them, or two. */
  function writeBeside(texts: string[]): void {
    const size = 11
    const room = pageWidth - 2 * margin - 18
    const boxes = texts.map((text) => piecesOf(text).flatMap((piece) => boxesOf(piece, size)))
    const widest = Math.max(...boxes.map(breadth)) + 12
    // Of 465 points, a widest text of 100 with its gap of 12 fits in a quarter (116.25), one of
    // 130 only in a half. A text with a break goes through write, which splits at the tag.
    const perLine = texts.some((text) => text.includes('<br>')) || widest > room / 2 ? 1 : widest > room / 4 ? 2 : 4
    if (perLine === 1) return texts.forEach((text) => write(text, { indent: 18 }))
    for (let first = 0; first < boxes.length; first += perLine) {
      const line = boxes.slice(first, first + perLine)
      const reach = Math.max(size * 0.85, ...line.flat().map((box) => box.reach))
      reserve(reach * 2)
      document.fillColor(ink).strokeColor(ink)
      line.forEach((cell, index) => drawRow(cell, margin + 18 + (index * room) / perLine, y + reach))
      y += reach * 2
    }
  }

  /** Pictures to choose from, with their letters. */
  function drawBeside(addresses: string[]): void {
    const room = (pageWidth - 2 * margin - 18) / addresses.length
    const drawings = addresses.flatMap((address) => drawingAtAddress(address) ?? [])
    // One scale for all keeps the pictures in proportion to each other, and 24 points of each
    // column are set aside for the letter. Four pictures 300 wide get (116.25 − 24) / 300 =
    // 0.3075.
    const scale = Math.min(...drawings.map(({ width }) => (room - 24) / width), 0.4)
    const height = Math.max(...drawings.map((drawing) => drawing.height)) * scale + 8
    reserve(height)
    drawings.forEach((drawing, index) => {
      const x = margin + 18 + index * room
      document.fillColor(ink)
      drawRow([textBox(`${'ABCDEFG'[index]}.`, 11)], x, y + 12)
      place(drawing, x + 16, y + 4, scale)
    })
    y += height
  }

  function place(drawing: Drawing, x: number, top: number, scale: number): void {
    // Translating before scaling keeps x and top in points of the page, and restore undoes both
    // for the text that follows.
    document.save().translate(x, top).scale(scale)
    draw(document, drawing)
    document.restore()
  }

  return {
    write,
    writeBeside,
    drawPicture,
    drawBeside,
    keep: reserve,
    space: (height: number) => void (y += height),
  }
}

const drawingAtAddress = (address: string) => drawingAt(address.replace(/^\/zembrit\/question\/|\.png$/g, ''))

const breadth = (boxes: Box[]) => boxes.reduce((sum, { width }) => sum + width, 0)

/** Latin words stay whole, and no line begins with a closing sign. */
const words = (text: string) => text.match(/(?:[\x21-\x7e]+|.)[，。；：、）”！？]*\s*/gu) ?? []

function draw(document: Document, { shapes, inner }: Drawing): void {
  for (const shape of shapes) {
    const { color = ink } = shape
    if ('text' in shape) {
      const { text, x, y, size = 26, anchor = 'middle' } = shape
      const width = document.fontSize(size).widthOfString(text)
      const left = { start: x, middle: x - width / 2, end: x - width }[anchor]
      document.fillColor(color).text(text, left, y, { lineBreak: false, baseline: 'alphabetic' })
      continue
    }
    const { path, width = 2.5, dash, fill } = shape
    document.path(path).lineWidth(width)
    // The dash pattern outlasts a shape, so it is set or cleared for each path.
    if (dash) document.dash(8, { space: 7 })
    else document.undash()
    if (fill) document.fillAndStroke(fill, color)
    else document.stroke(color)
  }
  if (!inner) return
  // The inner drawing has its own origin and comes on top of the shapes drawn before it.
  document.save().translate(inner.x, inner.y)
  draw(document, inner.drawing)
  document.restore()
}
