# The order to harvest is carried out.
graveward: 街に実りが戻ってきたな。<BR>その素材は、調合所で役に立つ。 | 城裡又有收成了。<BR>那些素材在調合所派得上用場。
