using System.Drawing;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>
/// The camera on the world, in the simulation's numbers. Smoothing times are in seconds. The callback of a glide is
/// called once, whether it arrived or the player cancelled it by moving the other way. While a building is being placed,
/// a glide that no press asks for isn't begun.
/// </summary>
public interface ICamera
{
    /// <summary>Leads from the camera's space to the world.</summary>
    Matrix4x4 CameraTransform { get; }
    RectangleF PixelRect { get; }

    /// <summary>Half the height of what the camera sees, in world units.</summary>
    float OrthographicSize { get; }
    bool CameraExists { get; }

    /// <summary>Whether the player can drag the view.</summary>
    bool EnableDrag { get; set; }

    /// <summary>Takes over a finger that went down at that pixel so many seconds ago.</summary>
    void QuickInitDrag(Vector2 dragStartPosition, float dragTime);

    void LerpToTargetWithSize(
        Vector2 targetPosition,
        float orthographicTarget = 6.5f,
        Action? complete = null,
        bool cancelOnCounterMovement = true,
        float positionSmoothDamp = 0.3f,
        float sizeSmoothDamp = 0.5f
    );

    void LerpToTarget(
        Vector2 targetPosition,
        Action? complete = null,
        bool cancelOnCounterMovement = true,
        float smoothDamp = 0.3f
    );

    void LerpToOrthographicSize(
        float orthographicTarget,
        Action? complete = null,
        bool cancelOnCounterMovement = true,
        float sizeSmoothDamp = 0.5f
    );

    void LerpToEntity(CoreEntityId entityId, float orthographicTarget = 6.5f, Action? complete = null);
    bool IsCurrentlyLerping();
    bool IsCameraNearPosition(Vector3 targetPosition, float tolerance);
    Vector3 CameraPosition();

    /// <summary>
    /// Whether the camera draws anything. It is switched off behind a menu that fills the screen.
    /// </summary>
    void SetCameraActive(bool active);
}

public interface IScreen
{
    float Dpi { get; }
    float Height { get; }
}

public sealed class DioramaScreen : IScreen
{
    public float Dpi => Screen.Dpi;
    public float Height => Screen.Height;
}

public interface ICameraProvider
{
    Camera? Camera { get; }
}

/// <summary>The camera that draws the interface; none while the interface lies directly over the screen.</summary>
public sealed class UICameraProvider : ICameraProvider
{
    public Camera? Camera =>
        field = field is { IsDestroyed: false } ? field : SceneObject.FindWithTag("UICamera")?.Get<Camera>();
}
