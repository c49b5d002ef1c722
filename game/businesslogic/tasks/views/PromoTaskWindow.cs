using engine.core.gameobject.objects;

namespace larkmoor.businesslogic.tasks.views;

/// <summary>Announces a great quest, and its end, with a picture over the whole screen.</summary>
public sealed class PromoTaskWindow : UIWindow
{
    private const float BACK_ILLUSTRATION_WIDTH = 913;
    private const float BACK_ILLUSTRATION_HEIGHT = 629;
    private const float CHARACTER_IMAGE_WIDTH = 290;
    private const float CHARACTER_IMAGE_HEIGHT = 628;

    [Element] private readonly IZephObject TopLeftBackground = null!;
    [Element] private readonly IZephObject TopRightBackground = null!;
    [Element] private readonly IZephObject BottomLeftBackground = null!;
    [Element] private readonly IZephObject BottomRightBackground = null!;
    [Element] private readonly IZephObject IllustrationAnchor = null!;
    [Element] private readonly IZephObject TaskCharacterAnchor = null!;
    [Element] private readonly ITextFieldZephObject DescriptionLabel = null!;
    [Element] private readonly ITextFieldZephObject DescriptionHeaderLabel = null!;
    [Element] private readonly IZephObject PlayButton = null!;
    [Element] private readonly IZephObject HeaderContainer = null!;
    [Element("HeaderContainer/HeaderTitleLabel")] private readonly ITextFieldZephObject _title = null!;
    [Element] private readonly IZephObject CloseButton = null!;

    private TaskBase? _task;
    private ImageItem? _illustration;
    private ImageItem? _character;

    public override string windowName => LarkmoorWindowProvider.PromoTaskWindow;

    private bool isOver => _task is { isTaskCompleted: true } or { canCompleteTask: true };

    protected override void initWindowResources()
    {
        ButtonHelper.setupSilentButton(CloseButton, (_, _, _) => leave());
        ButtonHelper.setupButton(PlayButton, (_, _, _) => play(), GameContext.text["btnGreat"]);
    }

    public override void alignWindowPosition()
    {
        base.alignWindowPosition();
        corner(TopLeftBackground, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.TopCorner);
        corner(TopRightBackground, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner);
        corner(BottomLeftBackground, ElementHorizontalPosition.LeftCorner, ElementVerticalPosition.BottomCorner);
        corner(BottomRightBackground, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.BottomCorner);
        UiLayoutHelper.alignElementPosition(HeaderContainer, ElementHorizontalPosition.NotChange, ElementVerticalPosition.TopCorner, 0, 0);
        UiLayoutHelper.alignElementPosition(CloseButton, ElementHorizontalPosition.RightCorner, ElementVerticalPosition.TopCorner, 12, 12);

        static void corner(IZephObject piece, ElementHorizontalPosition side, ElementVerticalPosition edge)
        {
            UiLayoutHelper.alignElementPosition(piece, side, edge, 0, 0);
            UiLayoutHelper.stretchHorizontallyToParentCenter(piece);
        }
    }

    protected override void initBeforeShow()
    {
        base.initBeforeShow();
        if (parameters?.Get<TaskBase?>("task", null) is not { } task)
        {
            Log.w("Invalid format data passed to PromoTaskWindow.", LogTag.UI);
            return;
        }
        _task = task;
        _title.text = task.promoWindowTitle;
        DescriptionHeaderLabel.text = task.promoDescHeader;
        DescriptionLabel.text = task.promoDesc;
        _illustration = ImageItem.CreateIfNeedAndOldDestroy(_illustration, task.illustrationPath, BACK_ILLUSTRATION_WIDTH, BACK_ILLUSTRATION_HEIGHT, IllustrationAnchor);
        _character = ImageItem.CreateIfNeedAndOldDestroy(_character, task.taskDescriptionCharacterIcon, CHARACTER_IMAGE_WIDTH, CHARACTER_IMAGE_HEIGHT, TaskCharacterAnchor);
    }

    protected override void onRefreshWindow()
    {
        base.onRefreshWindow();
        if (_task is not { } task)
        {
            Log.w("No data passed to PromoTaskWindow.", LogTag.UI);
            return;
        }
        if (task.isNewTask)
        {
            ButtonHelper.setupButtonLabel(PlayButton, GameContext.text["btnGoWork"]);
        }
        else if (isOver)
        {
            DescriptionLabel.text = task.promoFinalDesc;
            ButtonHelper.setupButtonLabel(PlayButton, GameContext.text["btnGreat"]);
        }
    }

    private void leave()
    {
        closeWindow();
        if (_task is not { } task)
            return;
        task.isStartPromoActivated = true;
        task.isFinalPromoActivated |= isOver;
    }

    private void play()
    {
        leave();
        if (isOver || _task is not { } task)
            return;
        if (task.hasNotTaskGroup)
            task.openTaskWindow();
        else
            task.openMapWindow();
    }
}
