cast tyrant unseen: 錆の暴君 | 鏽蝕暴君
cast hare unseen: 霜うさぎ | 霜雪兔

== before
enemy 0 CAM_DRAMA_BOSS1
wait 1500
hare right voice=1: 陛下、召喚士がここまで来ました。 | 陛下，召喚師闖到這裡來了。
enemy 1 CAM_DRAMA_BOSS1
tyrant left voice=2: 通してやれ。<BR>捨てられたものは、どれも余の民だ。 | 讓他過來。<BR>凡是被拋棄的，都是朕的子民。
tyrant voice=3: 召喚士よ。そなたは何を捨てて、ここへ来た？ | 召喚師啊，你是拋下了什麼，才來到這裡的？

== after
enemy 1 CAM_DRAMA_BOSS1
tyrant voice=1: 負けたか。<BR>ならば、余もまた捨てられたものだ。 | 朕輸了嗎。<BR>那麼，朕也成了被拋棄之物。
tyrant voice=2: ……悪くない。ようやく、民と同じになれた。 | ……倒也不壞。朕總算和子民一樣了。
