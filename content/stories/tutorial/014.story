# The master of the headquarters greets a new player.
graveward: ようこそ。私は墓守。<BR>この協会を預かっております。 | 歡迎。我是守墓人，<BR>負責掌管這個協會。
graveward: 今日から、あなたも召喚士です。<BR>協会の[cus color=gold]指令[cus color=end]に従い、腕を磨いてください。 | 從今天起，你也是召喚師了。<BR>遵從協會的[cus color=gold]指令[cus color=end]，磨練本領吧。
