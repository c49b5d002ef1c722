/*
 * Takes its behaviour from UnionWindowTabIcon and adds only element names.
 */
namespace larkmoor.businesslogic.unions.views.icons;

[ElementNames(NAMES)]
public sealed class UnionWindowLeftTabIcon : UnionWindowTabIcon;
