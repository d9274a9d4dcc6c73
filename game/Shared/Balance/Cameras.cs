namespace Wrenfield.Dunmarrow.DMShared;

/// <summary>How far the camera may move, in units of the drawn board.</summary>
public partial class CameraBoundsSetting
{
    public float cameraBoundsTop;
    public float cameraBoundsRight;
    public float cameraBoundsBottom;
    public float cameraBoundsLeft;

    /// <summary>How far it may go away, as a zoom of <see cref="CameraSettings"/>.</summary>
    public float MaxZoom;
}

/// <summary>A zoom is half the height of the picture in units of the drawn board, so a larger one shows more.</summary>
public partial class CameraSettings
{
    /// <summary>In the edition that leads from the village to the map.</summary>
    public CameraBoundsSetting GalaxySetting;

    /// <summary>In all other cases.</summary>
    public CameraBoundsSetting RestrictedGameFieldSetting;

    /// <summary>The nearest that the camera comes to the village.</summary>
    public float GameFieldMinZoom;

    /// <summary>The nearest that the camera comes to the map.</summary>
    public float GalaxyMinZoom;

    /// <summary>Beyond this zoom the map opens.</summary>
    public float OpenGalaxyZoomLevel;
}

public partial record struct InputBalanceValues
{
    /// <summary>A finger so far beside a thing still touches it.</summary>
    public float inputToleranceInInches;
}
