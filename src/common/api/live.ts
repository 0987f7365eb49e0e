import { get, post, type PageOf } from './call'
import type { Course, LessonEntry } from './course'

/** Whether and how the user may watch a live channel. */
export interface LiveAccess {
  /** Of the lesson. */
  id: string
  /** "1": all of it. */
  isMember: string
  /** How long a trial lasts; "0": there is none. */
  watchTime: string
  /** "1": the trial is used up. */
  isWatch: string
  /** "1": the lesson has courseware. */
  isCourse: string
}

/** A lesson with its place in the calendar. */
export interface LiveLesson extends LessonEntry {
  img: string
  /** The channel's number is also the lesson's invitation code. */
  channelId: string
  startTime: string
  endTime: string
  /** "1" not started, "2" on air. */
  status: string
  /** Whole minutes: until the start, and since the start while it is on air. */
  subtitle: string
}

export interface TeacherLesson extends LiveLesson {
  /** Of the channel. */
  password: string
}

export interface StudentLesson extends LiveLesson {
  /** 1 is Monday, 7 Sunday. */
  week: number | string
  teacherHead: string
  teacherName: string
  /** "1": a favourite. */
  isCollect: string
  /** Percent watched. */
  ratio: string
}

/** A new live lesson. Times go to the minute; `classId` holds the ids of its courses, joined by ",". */
export interface LiveLessonDraft {
  name: string
  content: string
  startTime: string
  endTime: string
  classId: string
  img: string
}

/** The times are days; an empty text filters nothing. */
export interface ClassroomArgs extends PageOf {
  name: string
  startTime: string
  endTime: string
  classId: string
}

/** Live lessons: watching them, holding them, and the student's timetable. */
export const liveCalls = {
  general: {
    lineWatch: get<{ userId: string; channelId: string }, LiveAccess>('/home/lineWatch'),
  },
  user: {
    /** `type` "1" for those to come and on air, "2" for past ones. */
    getTeacherSubsection: get<{ type: string } & PageOf, unknown, TeacherLesson>('/home/getTeacherSubsection'),
    getTeacherOpenClass: get<{ title: string } & PageOf, unknown, Course>('/home/getTeacherOpenClass'),
    getSubDefaultImg: get<object, unknown, { img: string }>('/home/getSubDefaultImg'),
    addSubsection: post<LiveLessonDraft>('/home/addSubsection'),
    stopSubsection: post<{ id: string; status: '2'; channelId: string }>('/home/stopSubsection'),
    /** A lesson's link, and the picture of its QR code. */
    getSubCodeImg: get<{ id: string }, { name: string; url: string; subCode: string }>('/home/getSubCodeImg'),

    getStudentSubsection: get<ClassroomArgs, unknown, StudentLesson>('/home/getStudentSubsection'),
    getStudentHistorySubsection: get<ClassroomArgs, unknown, StudentLesson>('/home/getStudentHistorySubsection'),
    getStudentSubsectionCollect: get<ClassroomArgs, unknown, StudentLesson>('/home/getStudentSubsectionCollect'),
    /** `type` "1" adds a favourite, "0" removes it. */
    subsectionCollect: post<{ type: string; subsectionId: string }>('/home/subsectionCollect'),
    /** The days of a month, "2026-03", that hold lessons. */
    getSubsectionTimeList: get<{ time: string }, unknown, string>('/home/getSubsectionTimeList'),
    /** The lessons of a day. */
    getSubsectionListByTime: get<{ time: string }, unknown, StudentLesson>('/home/getSubsectionListByTime'),
    joinSubsection: post<{ channelId: string }, LessonEntry>('/home/joinSubsection'),
  },
}
