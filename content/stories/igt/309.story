# The blending
== 001
wendle: ここでは[cus color=gold]覚醒の素材[cus color=end]を、<BR>大きくしたり小さくしたりできるよ。 | 在這裡可以把[cus color=gold]覺醒素材[cus color=end]<BR>合成變大，或是分解變小喔。
focus 0
note: 作りたい素材をタップすると、下にレシピが出ます。 | 點擊想製作的素材，下方就會顯示配方。
