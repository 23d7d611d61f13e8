# A secret battle that is there for a while only
== 001
page enemy_in_time: 期間限定の秘境 | 期間限定秘境
  text: 敵は倒すたびに強くなります。[cus color=gold]期間中[cus color=end]に、できるだけ多く倒しましょう。 | 敵人每被打倒一次就會變強。請在[cus color=gold]期間內[cus color=end]盡可能多打倒一些。
