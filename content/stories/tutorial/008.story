# The first battle: its boss
wendle angry: こいつが親玉だ！<BR>ゲージが何本もあるから、油断しないで。 | 這傢伙就是頭目！牠有好幾條血量，別大意。
wendle smile: いろいろな属性を試して、弱点を探そう。きみならできる！ | 多試幾種屬性，找出弱點吧。你一定辦得到！
