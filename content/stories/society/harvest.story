# The order to harvest is carried out.
graveward: 街に実りが戻ってきましたね。<BR>その素材は、調合所で役に立ちます。 | 城裡又有收成了。<BR>那些素材在調合所派得上用場。
