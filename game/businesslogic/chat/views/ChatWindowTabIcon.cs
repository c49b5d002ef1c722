using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.chat.views;

/// <summary>A room's tab.</summary>
[ElementNames(PictureTabIcon.NAMES)]
public sealed class ChatWindowTabIcon : WordTabIcon<ChatWindowTabData>;
