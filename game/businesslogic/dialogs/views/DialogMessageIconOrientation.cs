namespace larkmoor.businesslogic.dialogs.views;

/// <summary>The side on which a character stands while it speaks.</summary>
public enum DialogMessageIconOrientation
{
    LEFT = 1,
    RIGHT = 2,
}
