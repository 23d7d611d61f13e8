# The first summoning: before the lobby, in it, and over the result
== 001
miravel smile: ようこそ、星の門へ。<BR>わたしはミラベル。この門の番人よ。 | 歡迎來到星之門。<BR>我是米菈貝，這道門的看守人。
miravel: 門の向こうには、あなたと縁を<BR>結びたがっている悪魔がいるわ。 | 門的另一邊，<BR>有想與你結緣的惡魔。
miravel smile: 最初の一回は、わたしからの贈り物。<BR>さあ、呼んでごらんなさい。 | 第一次就當作我送你的禮物。<BR>來，呼喚看看吧。

== 002
tap 0

== 003
note bottom: [cus color=gold][sys tutorialgacha_devil][cus color=end]が仲間になりました！ | [cus color=gold][sys tutorialgacha_devil][cus color=end]成為了夥伴！
focus 0 small
note bottom: この印は[cus color=gold]アーキタイプ[cus color=end]です。<BR>同じ悪魔でも、覚醒で覚えるスキルが変わります。 | 這個標記是[cus color=gold]原型[cus color=end]。<BR>即使是同種惡魔，覺醒時學會的技能也會不同。
unfocus
miravel smile: いい縁に恵まれたわね。<BR>パーティに入れてあげて。 | 真是段好緣分呢。<BR>把牠編進隊伍吧。
