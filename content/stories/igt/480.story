# A secret battle that is there for a while only
== 001
page enemy_in_time: 期間限定の秘境 | 期間限定秘境
  text: 敵は倒すたびに強くなります。[cus color=gold]入口が開いている間[cus color=end]は、何度でも挑めます。 | 敵人每被打倒一次就會變強。[cus color=gold]入口開啟期間[cus color=end]可以反覆挑戰。
