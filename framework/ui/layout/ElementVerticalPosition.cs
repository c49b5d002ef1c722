/*
 * Chooses how UiLayoutHelper.alignElementPosition sets y, which grows upwards; NotChange keeps it.
 */
namespace engine.core.ui.layout;

public enum ElementVerticalPosition
{
    TopCorner,
    Center,
    BottomCorner,
    NotChange,
}
