# The first battle with a gatekeeper
== 001
page gatekeeper_hp: 門番との戦い | 與守門者戰鬥
  text: 倒しきれなくても、与えたダメージは残ります。敗れてもHPの一部が戻ります。 | 即使沒能打倒，造成的傷害也會保留。就算戰敗也會恢復部分HP。
