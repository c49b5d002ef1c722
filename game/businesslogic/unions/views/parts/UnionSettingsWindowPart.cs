/*
 * Shows the settings of the player's clan, lets its owner change and save them, and lets others
 * leave. onAddToScene copies the saved union into the text fields and _form, which together hold a
 * draft. onRefresh then compares this draft with the union through checkUnionParametersChanges and
 * picks the save button to show. A new name or description comes in through saveUnionName and
 * saveUnionDescription, and both hand it to the inherited save. Leaving and dissolving are asked
 * about differently but end in the same LEAVE_UNION command.
 */
using static engine.core.localization.LanguageHelper;

namespace larkmoor.businesslogic.unions.views.parts;

/// <summary>What the player's clan is like. Its owner changes it here, and everybody can leave.</summary>
[ElementNames("UnionNameText=UnionSettingsNameText UnionDescriptionText=UnionSettingsDescriptionText")]
public sealed class UnionSettingsWindowPart : UnionFormWindowPart
{
    [Element] private readonly IZephObject LeaveUnionButton = null!;
    [Element] private readonly IZephObject DissolveUnionButton = null!;
    [Element] private readonly IZephObject SaveChangesButton = null!;
    [Element] private readonly IZephObject SaveChangesDisableButton = null!;
    [Element] private readonly ITextFieldZephObject DisableUnionPriorityLanguageText = null!;
    [Element] private readonly IZephObject UnionTypeBackground = null!;
    [Element] private readonly IZephObject UnionMembersMinLevelBackground = null!;
    [Element] private readonly IZephObject UnionMembersMinLevelStar = null!;
    [Element] private readonly IZephObject UnionPriorityLanguageBackground = null!;

    /// <summary>
    /// Looked up at each access, so a handler that runs late sees the union of that moment. It can
    /// be null, and its users match against a pattern or fall back to "".
    /// </summary>
    private static Union? union => GameContext.gameManager.userManager.player.union;
    private static bool isOwner => GameContext.gameManager.userManager.player.isUnionOwner;

    public UnionSettingsWindowPart(UIWindow parent, IZephObject view) : base(parent, view)
    {
        if (GameContext.text.isPersianLanguage)
            swapRows(view);
        DisableUnionPriorityLanguageText.text = GameContext.text["disableUnionPriorityLanguageText"];
        ButtonHelper.setupButton(LeaveUnionButton, () => GameContext.uiContext.askAreYouSure(GameContext.text["unionSafeLeaveUnion"], leaveUnion), GameContext.text["leaveUnionButton"]);
        ButtonHelper.setupButton(DissolveUnionButton, dissolveUnionButtonClickHandler, GameContext.text["dissolveUnionButton"]);
        // The description is read inside the handler, at the click, so the draft of that moment is
        // sent and not the text from when the part was built.
        ButtonHelper.setupButton(SaveChangesButton, () => send(Command.UPDATE_UNION, UnionDescriptionText.text), GameContext.text["btnSave"]);
        // A twin without a handler that takes the place of the real button while there is nothing
        // to save.
        ButtonHelper.setupButton(SaveChangesDisableButton, null, GameContext.text["btnSave"]);
        SaveChangesDisableButton.showReady(false);
    }

    /// <summary>In a language that is read from the right, what a row is about stands at the right, too.</summary>
    private void swapRows(IZephObject view)
    {
        const float titles = 315, hint = 300, values = -200;
        // A title that the view doesn't have is passed over: the assignment after ?. is not
        // carried out on null.
        foreach (string title in (ReadOnlySpan<string>)["UnionTypeText", "UnionMembersMinLevelText", "UnionPriorityLanguageText"])
            view.findChildByName(title)?.x = titles;
        DisableUnionPriorityLanguageText.x = hint;
        UIAlignHelper.changeTextAlignForPersianLanguage(DisableUnionPriorityLanguageText, Align.MiddleRight);
        // Bound fields and children looked up by name go through the same swap. A lookup may find
        // nothing, which is why the elements are nullable.
        foreach (var value in (IZephObject?[])
        [
            UnionTypeBackground, UnionMembersMinLevelBackground, UnionMembersMinLevelStar, UnionPriorityLanguageBackground,
            .. ((string[])["OpenUnionTypeIcon", "CloseUnionTypeIcon", "UnionTypeLeftArrow", "UnionTypeRightArrow", "UnionMembersMinimumLevelText", "UnionMembersMinimumLevelLeftArrow",
                "UnionMembersMinimumLevelRightArrow", "UnionPriorityLanguageAnchor", "UnionPriorityLanguageLeftArrow", "UnionPriorityLanguageRightArrow"]).Select(name => view.findChildByName(name)),
        ])
            UIAlignHelper.swapObjectPositionForPersianLanguage(value, values);
    }

    /// <summary>What was changed and not saved is gone when the tab is left.</summary>
    protected override void onAddToScene()
    {
        // Without a union or its emblem nothing is copied and the draft stays as it was.
        // checkUnionParametersChanges uses the same pattern and then reports no change.
        if (union is { emblem: { } emblem } own)
        {
            UnionSummaryView.write(UnionNameText, own.fullUnionName, own.unionName);
            UnionDescriptionText.text = own.unionDescription;
            _form.emblem = emblem;
            _form.type = own.unionType;
            _form.minimumLevel = own.unionMemberMinLevel;
            _form.language = own.unionPriorityLanguage;
        }
        // Has to follow the copying: onRefresh compares the draft with the union, and an old draft
        // would bring up the wrong save button.
        onRefresh();
        base.onAddToScene();
    }

    public override void onRefresh()
    {
        // The texts need the manager's consent besides ownership, while the form is told of
        // ownership and of a running contest separately. The hint about the language depends on
        // the contest alone, so members see it too.
        bool mayWrite = isOwner && manager.isAvailableToEditUnionDescription, isContest = manager.isAnyContestActive;
        EditUnionNameButton.active = EditUnionDescriptionButton.active = mayWrite;
        _form.show(isOwner, !isContest);
        DisableUnionPriorityLanguageText.active = isContest;
        (DissolveUnionButton.active, LeaveUnionButton.active) = (isOwner, !isOwner);
        // An owner who moves the minimum level from 5 to 6 gets the working button, and back at 5
        // its dead twin. Others see neither.
        bool isChanged = checkUnionParametersChanges();
        (SaveChangesButton.active, SaveChangesDisableButton.active) = (isOwner && isChanged, isOwner && !isChanged);
    }

    /// <summary>
    /// Compares values and doesn't remember edits, so a change that is taken back counts as none.
    /// The emblem is compared by its three indexes and not as an object.
    /// </summary>
    public bool checkUnionParametersChanges() => union is { emblem: { } emblem } own
        && (UnionNameText.text != own.unionName || UnionDescriptionText.text != own.unionDescription || _form.minimumLevel != own.unionMemberMinLevel
            || _form.type != own.unionType || _form.language != own.unionPriorityLanguage || _form.emblem.borderIndex != emblem.borderIndex
            || _form.emblem.backgroundIndex != emblem.backgroundIndex || _form.emblem.imageIndex != emblem.imageIndex);

    public override void saveUnionName(string text)
    {
        // The field gets the new name before save is called with the new text, the saved name and
        // that same field.
        setCorrectNotTranslatedProperty(UnionNameText, text);
        save(text, union?.unionName ?? "", UnionNameText);
    }

    public override void saveUnionDescription(string text) => save(text, union?.unionDescription ?? "", UnionDescriptionText);

    // ---- leaving ----

    private static void leaveUnion() => GameActionProcessor.instance.actionsQueue.enqueueAction(Command.LEAVE_UNION);

    private static void dissolveUnionButtonClickHandler()
    {
        // With 2 members the owner only gets a message; with 1 he is asked. A missing union
        // doesn't match the pattern either and leads to the question.
        if (union is { membersCount: > 1 })
            GameContext.uiContext.showMessage(GameContext.text["unionCanNotRemove"]);
        else
            GameContext.uiContext.askAreYouSure(GameContext.text["unionSafeRemoveUnion"], dissolveUnion);
    }

    /// <summary>Somebody may have come while the question stood there.</summary>
    private static void dissolveUnion()
    {
        // Checked again at the answer. An owner alone leaves, an owner whom somebody has joined
        // meanwhile stays, and one who is no longer the owner leaves whatever the number of
        // members.
        if (!isOwner || union is not { membersCount: > 1 })
            leaveUnion();
    }
}
