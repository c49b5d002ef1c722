namespace engine.core.ui.controls.popuptext;

/// <summary>What a map object says of itself beside the pointer.</summary>
public readonly record struct ObjectBasePopupDescriptor(string headerText, string descText);
