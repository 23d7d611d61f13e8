# The town: on to the summoning
== 001
wendle smile: 仲間がほしいなら[cus color=gold]召喚所[cus color=end]！<BR>さっそく行ってみよう。 | 想要夥伴就去[cus color=gold]召喚所[cus color=end]！<BR>馬上去看看吧。
tap 0
