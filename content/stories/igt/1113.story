# The first damage floor
== 001
page damage_floor: ダメージ床 | 傷害地板
  text: 踏むとパーティのHPが減ります。ダメージを抑えるスキルを持つ悪魔もいます。 | 踩到會使隊伍的HP減少。有些惡魔擁有減輕傷害的技能。
