using larkmoor.gameobjects.display;

namespace larkmoor.gameobjects.objects;

/// <summary>A house in which somebody works. From afar one sees whether he does, and what is ready hangs over the roof.</summary>
public abstract class WorkingBuilding(int typeId) : BuildingBase(typeId), IWIndowOpener
{
    private const float DROP_TIME = 1.1f;

    protected abstract bool isAtWork { get; }
    protected virtual bool looksBusy => isAtWork;

    /// <summary>The window of what is made here. The one for building keeps its own name.</summary>
    public abstract new string openingWindowName { get; }
    string IWIndowOpener.openingWindowName => openingWindowName;

    public override string? actionCursor => null;
    public override string model3dPath => model3dName == "" ? "" : $"factories/{model3dName}/";
    public override ObjectBasePopupDescriptor getPopupDescriptor() => new(description, descriptionText);

    public override void playCurrentStateAnimation()
    {
        if (model?.AnimationPlayer is not { } player)
            return;
        if (looksBusy)
            player.playRandomWithPattern(AnimationNames.WORK, AnimationPlayer.REPEAT_INFINITE);
        else
            player.stop();
    }

    public override void addCurrentStateEffects() => showWork(isAtWork);

    /// <summary>The way between the house and its bubble. What comes out onto the map does so at the door, and needs none.</summary>
    protected DropParams flight(bool income, Vec3 start, Vec3 end)
    {
        if (view == null || (!income && !meta.screenDrop))
            return new DropParams();
        if (bubble == null)
            updateStatus();
        var here = world.controller.camera.worldToScreenPoint(view.getWorldPosition());
        return new(income ? here : bubble ?? here, income ? bubble : null, start, end) { duration = DROP_TIME, visualizeNegative = income, screenDrop = income };
    }

    private Vec3? bubble => (objectUI as LarkmoorGameObjectUI)?.iconsTooltipPosition;
}
