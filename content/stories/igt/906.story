# The people on the map
== 001
wendle smile: 地図で光っているのは、ほかの召喚士だよ。<BR>タップして声をかけると、[cus color=gold]名声[cus color=end]がもらえるんだ。 | 地圖上發光的是其他召喚師喔。<BR>點擊並回應他們，就能獲得[cus color=gold]名聲[cus color=end]。
