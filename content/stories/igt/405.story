# Auto battle and speed: a page, since what it speaks of can't be tapped meanwhile
== 001
page auto_battle: オートと戦闘の速さ | 自動與戰鬥速度
  text: 画面右下の[cus color=gold]オート[cus color=end]を押すと、悪魔たちが自分で戦います。隣のボタンで、[cus color=gold]戦闘の速さ[cus color=end]が3段階に変わります。<BR>途中で説明が入ると、オートは切れて速さも戻ります。聞いたあとで、また押してください。 | 按下畫面右下的[cus color=gold]自動[cus color=end]，惡魔們就會自行戰鬥。旁邊的按鈕可以將[cus color=gold]戰鬥速度[cus color=end]切換為3個階段。<BR>中途出現說明時，自動會關閉，速度也會恢復。聽完後請再按一次。
