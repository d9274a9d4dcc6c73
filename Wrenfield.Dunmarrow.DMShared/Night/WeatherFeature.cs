using Tessel;

namespace Wrenfield.Dunmarrow.DMShared.Core;

[Children(
    """
        SetDayWeatherIsActiveOnDayStartSystem
        SetDayWeatherIsNotActiveOnDayEndSystem
        SetNightWeatherIsActiveOnNightStartSystem
        SetNightWeatherIsNotActiveOnNightEndSystem
        CreateWeatherWeaponOnActiveWeatherSystem
        DestroyWeatherWeaponOnRemoveActiveWeatherSystem
        RemoveWeatherAimTargetOnFinishNightSystem
        """
)]
public sealed partial class WeatherFeature : Feature;
