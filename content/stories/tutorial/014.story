# The master of the headquarters greets a new player.
graveward: 新顔か。私は墓守。<BR>この協会を預かっている。 | 新面孔啊。我是守墓人，<BR>負責掌管這個協會。
graveward: 名は記した。今日からお前も召喚士だ。<BR>協会の[cus color=gold]指令[cus color=end]に従い、腕を磨け。 | 名字記下了，從今天起你也是召喚師。<BR>遵從協會的[cus color=gold]指令[cus color=end]，磨練本領吧。
