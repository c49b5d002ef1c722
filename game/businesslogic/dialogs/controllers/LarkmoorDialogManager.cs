/*
 * Tells the engine's dialog code to use LarkmoorAvatarMessageBase for its messages, so that their
 * text can follow the avatar's sex.
 */
using engine.core.managers.dialogs;
using larkmoor.businesslogic.dialogs.models;

namespace larkmoor.businesslogic.dialogs.controllers;

/// <summary>The talks of this game.</summary>
public sealed class LarkmoorDialogManager : DialogManager
{
    public static LarkmoorDialogManager instance => GameRoot.single<LarkmoorDialogManager>();

    public override Type messageClassType => typeof(LarkmoorAvatarMessageBase);
}
