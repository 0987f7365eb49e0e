/**
 * Holds reading passages for three levels, each array element being one passage together with its
 * own questions. Inside an element, the @ line starts the passage, which runs on to the first
 * blank line; the blocks after it are questions, marked with +, -, = and > as in the other
 * question texts. Keeping both in one string matters, since a question makes no sense without its
 * passage. The chapter lists take these arrays whole, except that the school syllabus picks just
 * the first college entry, so a new passage put at the front would change that syllabus too.
 */
export const collegeReading = [
  `
  @ When Li Wei opened a small repair shop near his university, his friends laughed. Who would pay to have an old kettle mended when a new one cost so little? In the first month he had eleven customers, and most of them were his teachers.
  Then something changed. A student brought in a lamp that had belonged to her grandmother. Li Wei not only repaired it but also wrote down how he had done it and gave her the note. She put a photo of the note online, and within a week there was a line outside the shop.
  Today the shop holds a class every Saturday. People bring their broken things and learn to mend them by themselves. “I earn less than I would by selling new machines,” Li Wei says, “but nobody has ever cried with joy over a new kettle.”

  Why did Li Wei's friends laugh at him?
  + They thought people would rather buy new things.
  - They knew he could not repair anything.
  - They believed the shop was too far away.
  - They had opened a similar shop themselves.
  > 第一段：新水壶那么便宜，谁会花钱修旧的？

  What made the shop well known?
  + A photo that a student shared online.
  - An advertisement in the school newspaper.
  - The low price of new kettles.
  - A visit by a famous teacher.
  > 第二段：她把字条的照片发到网上，一周之内店外就排起了队。

  What can we infer from Li Wei's last words?
  + He values his customers' feelings more than money.
  - He plans to sell new machines soon.
  - He regrets opening the shop.
  - He thinks new kettles are badly made.
  > 他承认挣得少，但看重人们修好旧物时的喜悦。
  `,
  `
  @ Do you take notes by hand or on a laptop? Researchers once asked two groups of students to watch the same lecture. One group wrote by hand, the other typed. The typists wrote down almost twice as many words, yet half an hour later both groups remembered the facts equally well. When the questions asked for ideas rather than facts, however, those who had written by hand did clearly better.
  The reason seems simple. Nobody can write as fast as a person speaks, so the hand writers had to choose what mattered and put it in their own words. The typists, by contrast, copied sentences without thinking about them.
  This does not mean that laptops should be thrown away. Students who were told to summarize while typing improved as well. It is not the pen that helps us learn, but the thinking it forces us to do.

  In which task did the hand writers do better?
  + Answering questions about ideas.
  - Remembering facts after half an hour.
  - Writing down more words.
  - Typing without mistakes.

  According to the passage, writing by hand helps because students ______.
  + have to select and rephrase what they hear
  - can write faster than a person speaks
  - copy every sentence of the lecture
  - do not need to listen carefully
  > 第二段：写字跟不上说话，只能挑重点并用自己的话写下来。

  The best title for the passage is ______.
  + Thinking Matters More Than the Tool
  - Throw Away Your Laptop
  - How to Type Faster
  - The History of the Pen
  > 末句点题：帮助学习的不是笔，而是它迫使我们进行的思考。
  `,
  `
  @ NOTICE TO ALL STUDENTS
  The library will open at 8:00 a.m. and close at 10:30 p.m. from Monday to Friday during the examination weeks. On weekends it closes at 9:00 p.m. Seats on the third floor can be booked on the library's app up to two days ahead; a seat left empty for more than 30 minutes will be given to someone else. Drinks in closed bottles are allowed. Food is not.

  How long is the library open on a Wednesday during the examination weeks?
  + Fourteen and a half hours.
  - Thirteen hours.
  - Fourteen hours.
  - Twelve and a half hours.
  > 8:00 到 22:30，共 14.5 小时。

  A booked seat will be given away if it is empty for more than ______ minutes.（填数字）
  = 30

  Students may bring sandwiches to the third floor.
  = 错
  > 公告末句：可以带瓶装饮料，不可以带食物。
  `,
  `
  @ Most people think that a good night's sleep begins when they go to bed. In fact, it begins in the morning. Daylight tells the body what time it is, and about fifteen hours later the body gets ready to sleep. Students who spend the whole morning indoors therefore often lie awake at midnight.
  In one study, a group of students walked outside for half an hour before their first class. After two weeks they fell asleep twenty minutes earlier than before, although nobody had told them to go to bed earlier. Their marks did not change, but they reported feeling less tired in the afternoon.

  According to the passage, daylight in the morning ______.
  + sets the body's clock
  - makes people sleepy at once
  - improves students' marks
  - is bad for the eyes
  > 第一段：日光告诉身体现在几点，约十五小时后身体准备入睡。

  What did the students in the study do?
  + They took a walk before class.
  - They went to bed earlier on purpose.
  - They stayed indoors all morning.
  - They slept for twenty minutes after lunch.

  After two weeks the students' marks were better.
  = 错
  > 成绩没有变化，只是下午不那么疲倦。
  `,
  `
  @ The first paper cups were not made for coffee but for water. A hundred years ago, passengers on American trains drank from one metal cup that hung beside the water tank. When doctors found that the shared cup spread diseases, two young men began to sell cups made of paper. At first hardly anyone would pay for a cup that was thrown away after one use. It was only when several states forbade the metal cup that the paper cup became a success.
  Now the story has turned around. Billions of paper cups are thrown away every year, and because of their thin plastic lining few of them can be recycled. Some cafés have begun to lend their customers cups that are washed and used again, which, of course, is exactly what the paper cup once replaced.

  Why did doctors object to the metal cup?
  + Because it spread diseases.
  - Because it was too expensive.
  - Because it was made of poor metal.
  - Because it was often stolen.

  What made the paper cup successful in the end?
  + New laws against the shared cup.
  - Its low price.
  - The taste of the coffee.
  - An order from a railway company.
  > 第一段末句：几个州禁用公用金属杯之后，纸杯才获得成功。

  Few paper cups can be recycled because of their thin ______ lining.（填一个词）
  = plastic

  The writer's tone in the last sentence is ______.
  + slightly ironic
  - angry
  - sad
  - completely indifferent
  > 最初被纸杯取代的正是反复使用的杯子，作者以此略带讽刺地收尾。
  `,
]

/**
 * Serves middle school as it stands, and the school syllabus with one college passage added after
 * it. Answers are written by hand and not worked out from the passage, so changing a detail means
 * changing the options and the note as well: leaving at half past seven and arriving at nine gives
 * the hour and a half in the first question, and its note repeats both times. Questions without a
 * > line show that the note may be left out. A statement to be judged has = with 对 or 错 in place
 * of options.
 */
export const schoolReading = [
  `
  @ Last Saturday our class went to Green Hill. We left school at half past seven and got there at nine. The hill was higher than I had thought. After an hour, Wang Lin's shoes hurt her feet, so Mr. Zhao gave her his spare pair. They were much too big, and everybody laughed, Wang Lin most of all. At the top we ate our lunch and collected all the rubbish that we could find. “We take photos and leave only footprints,” Mr. Zhao said.

  How long did it take them to get to Green Hill?
  + An hour and a half.
  - Half an hour.
  - An hour.
  - Two hours.
  > 七点半出发，九点到达。

  Why did everybody laugh?
  + Because the shoes were too big for Wang Lin.
  - Because Mr. Zhao fell down.
  - Because the hill was very high.
  - Because they forgot their lunch.

  Mr. Zhao wanted the students to ______.
  + keep the hill clean
  - walk faster
  - buy new shoes
  - take no photos
  `,
  `
  @ Amy gets up at six every day. She runs for twenty minutes, has breakfast and goes to school by bike. In the afternoon she plays chess in the school club. She doesn't watch TV on weekdays, but on Saturday evenings the whole family sees a film together. Last week they saw one about a dog that found its way home.

  How does Amy go to school?
  + By bike.
  - On foot.
  - By bus.
  - By car.

  When does Amy's family watch a film?
  + On Saturday evenings.
  - Every day.
  - On weekday afternoons.
  - On Sunday mornings.

  Amy plays chess at home.
  = 错
  > 她在学校的社团里下棋。
  `,
]

export const firstReading = [
  `
  @ Hello! I am Lily. I am eight. I have a white cat. Its name is Snow. Snow likes fish. I like apples. We play in the garden.

  How old is Lily?
  + Eight.
  - Seven.
  - Nine.
  - Ten.

  What colour is the cat?
  + White.
  - Black.
  - Yellow.
  - Brown.

  Snow likes apples.
  = 错
  > Snow 喜欢鱼，Lily 喜欢苹果。
  `,
]
