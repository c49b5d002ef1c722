namespace larkmoor.tutor.steps.start;

/// <summary>A linden grows right before the door, and is made of what the house needs.</summary>
public sealed class TutorStartStep5Linden : GuidedStep
{
    private const string WOOD = "product_wood";

    private static readonly Point _defaultLindenPos = new(12, 28);

    /// <summary>Should the linden be gone and the house still lack wood, the nearest tree does as well.</summary>
    private static WildObjectBase? linden => at<WildObjectBase>(_defaultLindenPos.x, _defaultLindenPos.y) ?? GameContext.world.objects.objects.Values
        .OfType<WildObjectBase>().Where(tree => tree is { inProcessRemoving: false, isInWorld: true, meta.rewardItem: WOOD })
        .MinBy(tree => Math.Abs(tree.x - _defaultLindenPos.x) + Math.Abs(tree.y - _defaultLindenPos.y));

    private static bool isReadyToBuild => FarmhouseStep.farmhouse is not { isReadyToBuild: false };

    public override string id => "tutor_step5_linden";
    public override bool canExecute => !isReadyToBuild && linden != null;

    public override void onExecute()
    {
        stage.set(Bars.None);
        stage.follow(linden, zoom: TutorStage.CLOSE);
        until(() => isReadyToBuild, 0.8f);
        when(() => isBusyWith(linden), ask);
        otherwise(() =>
        {
            stage.mark(linden);
            ask();
        });
    }

    private void ask() => speak(linden is { madeChops: > 0 } ? "TutorLindenAgain" : "TutorFarmhouseRepairStep3");

    /// <summary>There is wood enough: what he still meant to do to the tree is forgotten.</summary>
    public override void complete()
    {
        if (linden is { } tree)
            GameActionProcessor.instance.actionsQueue.removeCommandsForObject(tree, true);
        base.complete();
    }
}
