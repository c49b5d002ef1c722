namespace engine.core.world.camera3d;

/// <summary>The player's view onto the map: where it looks, how near, and how it gets there. Screen points are pixels.</summary>
public interface ICameraManager
{
    ICamera curCamera { get; }
    float curCameraAngle { get; }
    bool zooming { get; }
    bool isCameraOnBirdViewHeight { get; }
    bool isCameraOnBuildingsViewHeight { get; }
    float cheatZoomDuration { get; set; }
    bool isNeedRescale { get; }
    CameraDragStrategy dragStrategy { get; }
    float baseTouchZoomSpeed { get; set; }
    Vec3 getScreenPointDir(float x, float y);
    Vec3 getScreenCenterPosition();
    Vec3 worldToUiPoint(Vec3 worldPos, Vec3? outParam = null);
    Vec3 worldToScreenPoint(Vec3 worldPos, Vec3? outParam = null);
    void translate(Vec3 translate);
    void updateCameraBounds(Vec2[] bounds);
    void updateCameraZooms(ZoomInfo[]? zooms, int initZoomIndex, Vec3? initialCameraPos);

    bool centerCameraOnObject(
        ObjectBase? obj, float time, Action? onComplete = null, Action? onCancel = null,
        CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag, int helpZoomIndex = -1);

    bool centerCameraOnPos(
        Vec3 objectScreenPos, float time, Action? onComplete = null, Action? onCancel = null,
        CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag, int helpZoomIndex = -1, Vec3? cameraPosOffset = null);

    void focusCameraOnObject(
        ObjectBase? obj, float time, Action? onComplete = null, Action? onCancel = null,
        CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);

    void focusCameraOnMousePos(
        float time, Action? onComplete = null, Action? onCancel = null, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);

    /// <summary>The point of the ground under the pointer, under a screen point, or under a point of a moved camera.</summary>
    Vec3 screenToCameraView();
    Vec3 screenToCameraView(float posX, float posY);
    Vec3 screenToCameraView(Vec3 pos, Vec3? cameraPosOffset);

    /// <summary>Pushes the camera back inside its bounds and answers by how much.</summary>
    Vec3 clampCameraPosition();
    Vec3 getPosition();
    void adjustCurrentZoom(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomInToPosition(Vec3 position, bool smoothing, float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomInMaxToPosition(Vec3 position, float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomInToCursorPosition(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomOutToCursorPosition(CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomOutToScreenCenter(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);
    void zoomInToScreenCenter(float speedFactor = 1, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);

    /// <summary>To a step of zoom, around a point of the screen: what is seen there stays there.</summary>
    void zoomTo(ZoomInfo zoom, Vec3 position, float time, CameraDragStrategy whenDrag = CameraDragStrategy.IgnoreDrag);

    /// <summary>Follows an object, or with none stops following.</summary>
    void snapCameraToObject(ObjectBase? obj, float shiftX = 0, float shiftY = 0);
    void touchZoom(float delta, Vec3 screenZoomPoint, Vec3 initialCameraPoint);
    void addCameraAngle(float angleValue);
    Vec3 getCurrentWorldCenterPosition();

    /// <summary>1 when fully out, 2 when fully in.</summary>
    float zoomFactor { get; }

    /// <summary>A camera on its way refuses every other wish, and says nothing. Whoever has a better one stops it first.</summary>
    void stopZooming();
    CameraInfo curCameraInfo { get; }
}
