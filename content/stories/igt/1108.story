# The first battle with a gatekeeper
== 001
page gatekeeper_hp: 門番との戦い | 與守門者戰鬥
  text: 戦いは10ターンで終わり、与えたダメージは残ります。倒しきれなければ、無傷でもHPは挑む前の30%になります。 | 戰鬥會在10回合後結束，造成的傷害會保留。若沒能打倒，即使毫髮無傷，HP也會變成挑戰前的30%。
