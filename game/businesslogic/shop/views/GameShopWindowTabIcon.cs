using larkmoor.businesslogic.shop.models;
using larkmoor.ui.controls.tabs;

namespace larkmoor.businesslogic.shop.views;

/// <summary>A department's tab.</summary>
[ElementNames(PictureTabIcon.NAMES)]
public sealed class GameShopWindowTabIcon : WordTabIcon<GameShopWindowTabData>;
