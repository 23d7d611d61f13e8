# The first meeting with a gatekeeper
== 001
page gatekeeper: 門番 | 守門者
  text: 門番はすべての召喚士が力を合わせて倒す強敵です。与えたダメージはランキングで競われます。 | 守門者是需要所有召喚師合力打倒的強敵。造成的傷害會列入排行榜。
