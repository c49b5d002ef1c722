/*
 * Names the looks of a dot that PaginatorIcon.updateState switches between.
 */
namespace engine.core.ui.controls.paginator;

public enum PaginatorIconState
{
    Hide,
    Over,
    Selected,
}
