import {
  band,
  chance,
  cloud,
  disc,
  fir,
  forest,
  glow,
  rect,
  repeat,
  ridge,
  screen,
  shape,
  stars,
  stroke,
} from './shapes'

/** Light on water: short lines below a point, wider towards the viewer. */
const glitter = (x: number, top: number, color: string) =>
  repeat(26, (line) => {
    const width = (50 + line * 7) * (0.4 + chance(line))
    return rect(x - width / 2 + (chance(line, x) - 0.5) * 50, top + line * 13, width, 3, color, 2, 0.6 - line * 0.02)
  })

const birds = (x: number, y: number, color: string) =>
  repeat(3, (bird) => stroke(`M${x + bird * 44} ${y + (bird % 2) * 26}q10-10 18 2q8-12 18-2`, color, 2.5))

/** To look at for an hour. The upper half stays quiet and deep, since the clock stands there in white. */
const landscapes: Record<string, () => string> = {
  dawn: () =>
    band(0, 1200, '#27346f', '#5a559f', '#b9779f', '#ffc79b') +
    stars(50, 480) +
    glow(500, 1030, 380, '#ffe6b8') +
    disc(500, 1030, 64, '#fff3d6') +
    birds(130, 930, '#5d4a86') +
    ridge(1090, 50, '#b584ad', '#f0b3a5', '#f0b3a5') +
    ridge(1190, 56, '#8467a3', '#c592ae', '#c592ae') +
    ridge(1310, 50, '#554a88', '#86699f') +
    ridge(1440, 30, '#37346a', '#2a2a58') +
    forest(1570, 170, 13, '#1c1d42'),
  lake: () =>
    band(0, 1160, '#081230', '#142c5c', '#2f6392') +
    stars(220, 1000) +
    glow(580, 900, 240, '#cfe6ff', 0.45) +
    disc(580, 900, 42, '#f4f8ff') +
    ridge(1060, 48, '#21487a', '#2f6392') +
    forest(1150, 56, 46, '#122a52') +
    band(1160, 1624, '#27578a', '#0a1836') +
    glitter(580, 1174, '#dcecff') +
    shape('M0 1400Q170 1410 330 1624H0Z', '#060f26') +
    fir(40, 1420, 330, '#060f26') +
    fir(140, 1480, 230, '#060f26'),
  sea: () =>
    band(0, 1120, '#24467f', '#6a6aa8', '#e58f93', '#ffcf94') +
    glow(375, 1100, 420, '#ffe2a8') +
    disc(375, 1100, 84, '#fff0cf') +
    cloud(130, 930, 1.3, 0.2) +
    cloud(640, 860, 1, 0.16) +
    band(1120, 1624, '#d9969a', '#5c6aa3', '#1f3768') +
    glitter(375, 1128, '#ffe9c2') +
    shape('M590 1150V1070L634 1150ZM584 1150V1092L556 1150ZM552 1156H640L626 1172H566Z', '#43396b') +
    birds(110, 1020, '#6b4f7d'),
  forest: () =>
    band(0, 1150, '#174a55', '#3f8580', '#cfe6c2') +
    glow(200, 960, 360, '#fffbd9') +
    ridge(1020, 60, '#8dbdaa', '#d3e8cb', '#d3e8cb') +
    forest(1170, 110, 30, '#7fb19f') +
    forest(1290, 160, 20, '#529084') +
    forest(1430, 220, 13, '#2e6a66') +
    forest(1590, 300, 8, '#16454a') +
    birds(520, 900, '#2e6a66'),
}

export const landscapeNames = Object.keys(landscapes)

export const drawLandscape = (name: string) => screen((landscapes[name] ?? landscapes.dawn)())
