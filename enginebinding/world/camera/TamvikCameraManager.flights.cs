/*
 * Runs each movement through setZoom, which records the wish in curCameraInfo, has
 * setCameraZoomOffset fill _cameraTransform with start and goal, and then either finishes at once
 * or starts a tween. The tween calls onTransformUpdate as it goes and onTransformComplete at its
 * end. Finishing and cancelling both pass through setStoppedState, which alone clears zooming and
 * so lets the next movement in.
 */
using engine.core.utils.animations;
using engine.core.world.camera3d;

namespace tamvikwrapper.world.camera;

/// <summary>Movements of the camera, one at a time, from where it is to where it is wanted.</summary>
public abstract partial class TamvikCameraManager
{
    /// <summary>The one way in which the camera moves by itself. While it does, other wishes are passed over.</summary>
    protected void setZoom(
        ZoomInfo newZoom, Vector3 initialScreenPos, float duration, bool smoothing, Action? onComplete = null, Action? onCancel = null,
        CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag, Vector3 cameraPosOffset = default)
    {
        // A wish passed over here calls neither onComplete nor onCancel, so a caller can't count
        // on hearing back.
        if (zooming)
            return;
        if (GameContext.gameManager?.cheatManager?.fixCameraMode == true)
        {
            // The camera stays put, but the caller's next step still runs.
            onComplete?.Invoke();
            return;
        }
        _startZoomScreenPos = initialScreenPos;
        curCameraInfo.currentZoomInfo = newZoom;
        curCameraInfo.dragStrategy = whenDrag;
        zooming = true;
        this.smoothing = smoothing;
        // Comes after the fields above, because an override may read _startZoomScreenPos and
        // smoothing, and before the camera moves, because the pixel must be read with the old
        // look.
        setCameraZoomOffset(newZoom, cameraPosOffset);
        controller?.stopSceneDrag();
        if (cheatZoomDuration != 0)
            duration = cheatZoomDuration;
        if (duration <= 0)
        {
            // zooming is already false when onComplete runs, so the callback may ask for another
            // movement.
            onTransformComplete(newZoom);
            onComplete?.Invoke();
            return;
        }
        GameContext.gameObjectUIController?.hideAllForUpdate();
        ZephTween.to(_cameraTransform, onTransformUpdate, duration, finish, onCancel: cancel);

        void finish()
        {
            onTransformComplete(newZoom);
            onComplete?.Invoke();
        }

        void cancel()
        {
            var position = curCameraInfo.position;
            (position.x, position.y, position.z) = (_cameraTransform.x, _cameraTransform.y, _cameraTransform.z);
            setStoppedState();
            onCancel?.Invoke();
        }
    }

    /// <summary>Where the movement begins, and where it ends.</summary>
    protected virtual void setCameraZoomOffset(ZoomInfo newZoom, Vector3 cameraPosOffset)
    {
        var (info, way) = (curCameraInfo, _cameraTransform);
        (way.x, way.y, way.z) = (info.position.x, info.position.y, info.position.z);
        (way.angleX, way.newAngleX) = (info.rotation.x, newZoom.angleX);
        (way.orthographicSize, way.newOrthographicSize) = (info.orthographicSize, newZoom.orthographicSize);
    }

    /// <summary>Whoever drags the map meanwhile takes the goal along.</summary>
    private void followDrag()
    {
        // Takes the present position as the new start and works out the goal again from the same
        // pixel, which by now shows another place of the map.
        if (controller?.isDragStarted == true)
            setCameraZoomOffset(curCameraInfo.currentZoomInfo!, Vector3.Zero);
    }

    private void onTransformUpdate(ZephTween tween)
    {
        followDrag();
        var (info, way) = (curCameraInfo, _cameraTransform);
        var position = info.position;
        info.rotation.x = at(way.angleX, way.newAngleX);
        info.orthographicSize = at(way.orthographicSize, way.newOrthographicSize);
        // NaN marks an axis without a goal, which keeps its present value. Otherwise the value
        // runs evenly: from 4 to 8, halfway gives 6.
        position.x = float.IsNaN(way.newX) ? position.x : at(way.x, way.newX);
        position.y = float.IsNaN(way.newY) ? position.y : at(way.y, way.newY);
        position.z = float.IsNaN(way.newZ) ? position.z : at(way.z, way.newZ);
        // The clamp may push the position aside, yet the next update starts again from the values
        // in way, so pushes don't add up on axes that have a goal.
        adjustCameraPosition(position.x, position.z, true);

        float at(float from, float to) => tween.getTweenValue(from, to, ZephTween.EaseType.linear);
    }

    private void onTransformComplete(ZoomInfo newZoom)
    {
        followDrag();
        var (info, way) = (curCameraInfo, _cameraTransform);
        // Start and goal are made equal, so that setStoppedState passes on the place reached and
        // not the one left.
        info.rotation.x = way.angleX = way.newAngleX;
        info.orthographicSize = way.orthographicSize = newZoom.orthographicSize;
        if (!float.IsNaN(way.newX))
            info.position.x = way.x = way.newX;
        if (!float.IsNaN(way.newY))
            info.position.y = way.y = way.newY;
        if (!float.IsNaN(way.newZ))
            info.position.z = way.z = way.newZ;
        setStoppedState();
    }

    protected virtual void adjustCameraPosition(float newCameraX, float newCameraZ, bool needClampCamera)
    {
        updateCameraPosition();
        if (needClampCamera)
            clampCameraPosition();
    }

    public void stopZooming()
    {
        if (zooming) // also since this very frame
            ZephTween.killAllOf(_cameraTransform);
    }

    private void setStoppedState()
    {
        // While several fingers touch the screen the clamp is left out; without a controller it is
        // done.
        adjustCameraPosition(_cameraTransform.x, _cameraTransform.z, controller?.isMultitouchActive != true);
        // Goals left standing would draw the next movement to the old place on any axis for which
        // it sets none.
        _cameraTransform.forgetTargets();
        zooming = false;
        smoothing = false;
        takeLocationBounds();
        curCameraInfo.dragStrategy = CameraDragStrategy.AllowDrag;
        GameContext.gameObjectUIController?.updateUIItemsPositions();
    }
}
