/*
 * Plays a shot of the gun and shows on the target where it went. A press runs shoot, then three
 * turns, aim, kick and hit, each started when the tween before it ends, so the points appear only
 * after the whole movement. _isGunTweening is true from the press until hit and keeps a second
 * press from starting another chain. initGun has to run first, because kick and hit bring the gun
 * back to the pose it records. hit asks the range for the points, lets createShot show them for a
 * second and then tells the range that a shot was made.
 */
using engine.core.managers.random;
using larkmoor.businesslogic.shop.controllers;

namespace larkmoor.businesslogic.shootingrange.views;

// The gun, and where the shot goes.
public sealed partial class ShootingRangeWindow
{
    private const float ROTATION_ANGLE_DEGREE_STEP_1 = 25;
    private const float ROTATION_SPEED_STEP_1 = 0.5f;
    /// <summary>
    /// The three turns add up to 25 - 50 + 25 = 0, so the swing ends at the angle where it began.
    /// Whoever changes one angle must balance it with the others, or the gun aims askew until hit
    /// sets it straight.
    /// </summary>
    private const float ROTATION_ANGLE_DEGREE_STEP_2 = -50;
    private const float ROTATION_SPEED_STEP_2 = 1;
    private const float ROTATION_ANGLE_DEGREE_STEP_3 = 25;
    private const float ROTATION_SPEED_STEP_3 = 0.5f;
    private const float SCALE_X_STEP_4 = 0.1f;
    private const float SCALE_Y_STEP_4 = 0.1f;
    private const float MOVE_DOWN_STEP_4 = -40;
    private const float SPEED_STEP_4 = 0.5f;
    private const float SPEED_STEP_5 = 0.05f;
    private const int BULLS_EYE = 10;
    private const float SHOT_SECONDS = 1;
    private const float HIT_SECONDS = 0.3f;
    private const float FROM_AFAR = 0.3f;

    [Element] private readonly IZephObject TargetContainer = null!;
    [Element("TargetContainer/ExactlyText")] private readonly ITextFieldZephObject _exactly = null!;
    [Element("TargetContainer/ShootScoreText")] private readonly ITextFieldZephObject _shootScore = null!;
    [Element("TargetContainer/Target")] private readonly IZephObject _board = null!;
    [Element("TargetContainer/Target/Shoot")] private readonly IZephObject _mark = null!;
    [Element] private readonly IZephObject GunPanel = null!;
    [Element("GunPanel/Gun")] private readonly IZephObject _gun = null!;
    [Element("GunPanel/GunButton")] private readonly IZephObject _gunButton = null!;
    [Element("GunPanel/GunButton/AmmoCountText")] private readonly ITextFieldZephObject _ammoCount = null!;

    private Vec3 _gunStartPosition = null!;
    private Vec3 _gunStartRotation = null!;
    private Vec3 _gunStartScale = null!;
    /// <summary>
    /// showGun reads this as well, so a refresh in the middle of the swing doesn't bring the button
    /// back.
    /// </summary>
    private bool _isGunTweening;
    /// <summary>
    /// The timeout that will hide the last result; createShot needs its name to cancel it.
    /// </summary>
    private string? _createShotTimerName;

    /// <summary>
    /// Must run while the gun is at rest: a pose taken in mid-swing would become the one that later
    /// shots return to.
    /// </summary>
    private void initGun()
    {
        (_gunStartPosition, _gunStartRotation, _gunStartScale) = (_gun.getPosition(), _gun.getEulerRotation(), _gun.getScale());
        ButtonHelper.setupSilentButton(_gunButton, shoot);
        ButtonHelper.setupButtonLabel(_gunButton, GameContext.text["btnShoot"]);
        _exactly.text = GameContext.text["shooting_range_exactly_text"];
    }

    private void showGun()
    {
        // Needs a range in _target; without one this throws.
        _ammoCount.text = $"{_target!.currentShotAmmo}";
        _gunButton.active = _target.canShoot && !_isGunTweening;
    }

    private void shoot()
    {
        if (_isGunTweening || _target is not { canShoot: true } range)
            return;
        // Without a shot to fire, the packs are offered instead. The flag isn't set yet, so
        // nothing has to be undone on the way out.
        if (range.isNeedShot)
        {
            LarkmoorEnoughResourceInfoHelper.instance.showShootingRangeWindow();
            return;
        }
        _isGunTweening = true;
        _gunButton.active = false;
        turn(ROTATION_ANGLE_DEGREE_STEP_1, ROTATION_SPEED_STEP_1,
            () => turn(ROTATION_ANGLE_DEGREE_STEP_2, ROTATION_SPEED_STEP_2,
                () => turn(ROTATION_ANGLE_DEGREE_STEP_3, ROTATION_SPEED_STEP_3, aim)));
    }

    private void turn(float degrees, float seconds, Action then) => TweenAnimationHelper.startRotation(_gun, new Vec3(0, 0, degrees), seconds, _ => then());

    /// <summary>One holds one's breath.</summary>
    private void aim()
    {
        // Scaling and moving run side by side for the same half second. Only the move carries a
        // callback, so kick comes once.
        TweenAnimationHelper.startScale(_gun, new Vec3(SCALE_X_STEP_4, SCALE_Y_STEP_4, 0), SPEED_STEP_4);
        TweenAnimationHelper.startMove(_gun, new Vec3(0, MOVE_DOWN_STEP_4, 0), SPEED_STEP_4, _ => kick());
    }

    private void kick()
    {
        GameContext.sound?.playSound(Sounds.gunShot);
        // The helper takes offsets, not goals, hence start minus present: a gun that has sunk by
        // 40 is moved by +40.
        TweenAnimationHelper.startScale(_gun, _gunStartScale - _gun.getScale(), SPEED_STEP_5);
        TweenAnimationHelper.startMove(_gun, _gunStartPosition - _gun.getPosition(), SPEED_STEP_5, _ => hit());
    }

    /// <summary>The window may have been closed meanwhile, or the range be gone. Then nobody has shot.</summary>
    private void hit()
    {
        // Tweens may stop a little beside the mark, so the pose is set outright and small errors
        // can't add up from shot to shot.
        TweenAnimationHelper.stopAnimation(_gun);
        _gun.setPosition(_gunStartPosition);
        _gun.setRotation(_gunStartRotation);
        _gun.setScale(_gunStartScale);
        // Cleared before the check below, or a window closed in mid-swing would leave the gun
        // locked.
        _isGunTweening = false;
        // About 2.55 seconds have passed since the press (0.5 + 1 + 0.5 + 0.5 + 0.05), so what
        // shoot checked may no longer hold.
        if (!isOpened || _target is not { canShoot: true } range)
            return;
        // Read before shootingRangeShoot is called; afterwards "next" could already mean the
        // following shot.
        createShot(range.nextShootScore(range.nextProbability));
        range.shootingRangeShoot();
    }

    // ---- the target ----

    private void hideDartsField() => _exactly.active = _shootScore.active = _mark.active = false;

    /// <summary>
    /// 0 is a miss: "+0" appears, but no mark, sound or shake. With 10 the extra text for a bull's
    /// eye shows too.
    /// </summary>
    private void createShot(int points)
    {
        // Otherwise the timeout of an earlier shot could hide this result too soon.
        TimerHelper.clearTimeout(_createShotTimerName);
        _exactly.active = points == BULLS_EYE;
        _shootScore.active = true;
        _shootScore.text = $"+{points}";
        _mark.active = points != 0;
        if (points != 0)
        {
            GameContext.sound?.playSound(Sounds.woodClack);
            TweenAnimationHelper.shake(_board, HIT_SECONDS);
            TweenAnimationHelper.springOut(_shootScore, FROM_AFAR, HIT_SECONDS);
            var (x, y) = getShotPosition(points);
            _mark.setPosition(x, y, _mark.getPosition().z);
            _mark.rotationZ = anyAngle();
        }
        _createShotTimerName = TimerHelper.setTimeout(hideDartsField, SHOT_SECONDS, 1);
    }

    /// <summary>The better the shot, the nearer to the middle.</summary>
    private static (float x, float y) getShotPosition(int points)
    {
        // The helper gives degrees, while Cos and Sin want radians.
        float angle = anyAngle() * MathF.PI / 180;
        // 10 points lie 145 - 140 = 5 from the middle, 1 point lies 131 away. At an angle of 90
        // degrees, 10 points give about (0, 5).
        int away = 145 - 14 * points;
        return (away * MathF.Cos(angle), away * MathF.Sin(angle));
    }

    /// <summary>
    /// Drawn twice for a hit: once for the side of the board, once for how the mark itself is
    /// turned.
    /// </summary>
    private static int anyAngle() => RandomManager.instance.getUnsafeRandom(0, 360);
}
