namespace Wrenfield.Dunmarrow.DMShared;

public partial class CameraBoundsSetting
{
    public float cameraBoundsTop;
    public float cameraBoundsRight;
    public float cameraBoundsBottom;
    public float cameraBoundsLeft;
    public float MaxZoom;
}

public partial class CameraSettings
{
    public CameraBoundsSetting GalaxySetting;
    public CameraBoundsSetting RestrictedGameFieldSetting;
    public float GameFieldMinZoom;
    public float GalaxyMinZoom;
    public float OpenGalaxyZoomLevel;
}

public partial record struct InputBalanceValues
{
    public float inputToleranceInInches;
}
