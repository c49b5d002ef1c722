namespace larkmoor.gameobjects.objects;

/// <summary>The farmer's truck. It drives straight ahead, slowly at first, and nobody can do anything with it.</summary>
public class PrivateCar : MobileObjectBase
{
    public const int TYPE_ID = -150003;

    public const string MODEL_NAME = "truck";
    public const string MODEL_TYPE = "type_3d";
    public const string ANIMATION_MOVE = "move";

    private const string IDLE = "idle";
    private const float ELEVATION = 0.2f;

    /// <summary>There is only one, whatever number is asked for.</summary>
    public PrivateCar(int _ = TYPE_ID) : base(TYPE_ID)
    {
        (meta.modelName, meta.modelType, meta.elevation) = (MODEL_NAME, MODEL_TYPE, ELEVATION);
        meta.description = GameContext.text["privateCarTitle"];
        (inertia, simplePathFinding) = (1, true);
    }

    /// <summary>It may tremble where it stands; before its first stop it doesn't.</summary>
    public bool canAnimateStand { get; set; }

    protected override float rotationCorrection => 0;
    public override int baseWidth => 3;
    public override int baseHeight => 2;
    public override bool animated => true;
    public override string model3dPath => $"objects/{model3dName}/";

    public override void executeSmartAction(ParametersCollection? parameters = null)
    {
    }

    public override void playCurrentStateAnimation()
    {
    }

    public override void animateStand()
    {
        if (canAnimateStand)
            model?.AnimationPlayer?.playRandomWithPattern(IDLE, 1);
    }

    public override void animateMove() => model?.AnimationPlayer?.loop(ANIMATION_MOVE);
}
