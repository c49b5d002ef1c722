/*
 * Turns wishes such as a step nearer, a look at an object or a return inside the bounds into calls
 * of setZoom, by choosing a ZoomInfo, a focus pixel and a duration. Positions are pixels of the
 * screen, and null stands for its middle. The step methods test zooming and the allowed range
 * first, while the others leave it to setZoom to pass a wish over. snapCameraToObject starts no
 * movement but leaves a mark that followObject reads at each render.
 */
using engine.core.gameobject.core;
using engine.core.world.camera3d;

namespace tamvikwrapper.world.camera;

/// <summary>Steps towards a place, and ways to look at something.</summary>
public abstract partial class TamvikCameraManager
{
    // ---- one step nearer or further ----

    public void zoomInToPosition(Vec3? position, bool smoothing, float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag)
    {
        // speedFactor divides the time: 2 gives 0.25 seconds. With touch, step 1 passes canZoomIn,
        // but clampNewZoom holds the result at 1, so only the focus can change.
        if (!zooming && canZoomIn)
            setZoom(clampNewZoom(currentStep - 1), focusOf(position), ZOOM_DURATION / speedFactor, smoothing, whenDrag: whenDrag);
    }

    public void zoomOutToPosition(Vec3? position, bool smoothing, float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag)
    {
        // From step 0, reached with fingers, this leads to step 1, the nearest that the user may
        // keep.
        if (!zooming && canZoomOut)
            setZoom(clampNewZoom(currentStep + 1), focusOf(position), ZOOM_DURATION / speedFactor, smoothing, whenDrag: whenDrag);
    }

    public void zoomInToCursorPosition(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomInToPosition(cursorFocus, true, speedFactor, whenDrag);

    public void zoomOutToCursorPosition(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) => zoomOutToPosition(cursorFocus, true, 1, whenDrag);

    protected virtual Vec3 cursorFocus => ScreenHelper.cursorPosition;

    public void zoomInMaxToPosition(Vec3? position, float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag)
    {
        // Skips the steps between and goes straight to the nearest one open to the user.
        if (!zooming && canZoomIn)
            setZoom(ZOOM_STEPS[minUserAllowedZoomStep], focusOf(position), ZOOM_DURATION / speedFactor, smoothing, whenDrag: whenDrag);
    }

    /// <summary>
    /// The zoom needn't come from ZOOM_STEPS, but its stepIndex becomes currentStep, from which the
    /// next step in or out is counted.
    /// </summary>
    public void zoomTo(ZoomInfo zoom, Vec3 position, float time, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        setZoom(zoom, focusOf(position), time, true, whenDrag: whenDrag);

    public void zoomOutToScreenCenter(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomOutToPosition(null, false, speedFactor, whenDrag);

    public void zoomInToScreenCenter(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        zoomInToPosition(null, false, speedFactor, whenDrag);

    /// <summary>Back inside the bounds, at the height that was last asked for.</summary>
    public void adjustCurrentZoom(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag)
    {
        // Asking measures the view anew, so the two lower bounds points are refreshed as well. The
        // clamp during the movement does the pushing back.
        if (isNeedCameraClamp)
            setZoom(curCameraInfo.currentZoomInfo!, focusOf(ScreenHelper.cursorPosition), ZOOM_DURATION, true, whenDrag: whenDrag);
    }

    /// <summary>
    /// Z is a distance from the camera in toWorld, so it is set to 0 to leave a bare pixel.
    /// </summary>
    private static Vector3 focusOf(Vec3? position) =>
        position is null ? new Vector3(screenSize * 0.5f, 0) : position.toTamvikVector3() with { Z = 0 };

    // ---- to look at something ----

    public void focusCameraOnObject(
        ObjectBase? obj, float time, Action? onComplete = null, Action? onCancel = null, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag)
    {
        // Without an object or a view nothing moves and neither callback is called.
        if (obj?.view is { } view)
            focusCameraOnPos(view.getScreenCoords(), time, onComplete, onCancel, whenDrag);
    }

    public void focusCameraOnMousePos(
        float time, Action? onComplete = null, Action? onCancel = null, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag) =>
        focusCameraOnPos(ScreenHelper.cursorPosition, time, onComplete, onCancel, whenDrag);

    protected void focusCameraOnPos(Vec3 screenPos, float time, Action? onComplete, Action? onCancel, CameraDragStrategy dragStrategy) =>
        setZoom(ZOOM_STEPS[FOCUS_ZOOM_INDEX], focusOf(screenPos), time, true, onComplete, onCancel, dragStrategy);

    public bool centerCameraOnObject(
        ObjectBase? obj, float time, Action? onComplete = null, Action? onCancel = null, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag,
        int helpZoomIndex = -1)
    {
        // false means there was nothing to look at. true doesn't promise a movement, as setZoom
        // may still pass the wish over.
        if (obj?.view is not { } view)
            return false;
        var focus = (view.getScreenCoords().toTamvikVector3() + snapShift).toVec3();
        // -1 stands for no wish by the caller. The object's own index then counts only if it is
        // above 0 and the base tutor is completed; otherwise -1 goes on and the present zoom
        // stays.
        if (helpZoomIndex == -1 && obj.meta.helpZoomIndex > 0 && GameContext.gameManager.tutorManager.isCompletedBaseTutor)
            helpZoomIndex = obj.meta.helpZoomIndex;
        return centerCameraOnPos(focus, time, onComplete, onCancel, whenDrag, helpZoomIndex, new Vec3(0, -view.y, 0));
    }

    public bool centerCameraOnPos(
        Vec3 objectScreenPos, float time, Action? onComplete = null, Action? onCancel = null, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag,
        int helpZoomIndex = -1, Vec3? cameraPosOffset = null)
    {
        // Here 0 is a true index and picks the first step; only negative values keep the present
        // zoom.
        var zoom = helpZoomIndex < 0 ? curCameraInfo.currentZoomInfo! : ZOOM_STEPS[helpZoomIndex];
        var offset = cameraPosOffset is null ? Vector3.Zero : cameraPosOffset.toTamvikVector3();
        setZoom(zoom, objectScreenPos.toTamvikVector3(), time, false, onComplete, onCancel, whenDrag, offset);
        return true;
    }

    public void snapCameraToObject(ObjectBase? obj, float shiftX = 0, float shiftY = 0)
    {
        // Only stored here. null ends the following, and snapShift then counts as zero whatever
        // shift is given.
        curCameraInfo.snapToObject = obj;
        curCameraInfo.snapShift = new Vec2(shiftX, shiftY);
    }
}
