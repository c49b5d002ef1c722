/*
 * Names the kinds a MessageWindowDescriptor can carry; one that sets none is TEXT.
 */
namespace engine.core.ui.windows;

public enum MessageWindowType
{
    TEXT,
    WARNING,
    ASK,
    Confirmation,
    BuySelection,
}
