/*
 * Numbers the text styles from 0 for Normal to 11 for UpperCase.
 */
namespace engine.core.ui.utils;

public enum FontStyle
{
    Normal,
    Bold,
    Italic,
    BoldAndItalic,
    Highlight,
    Subscript,
    Underline,
    Superscript,
    Strikethrough,
    LowerCase,
    SmallCaps,
    UpperCase,
}
