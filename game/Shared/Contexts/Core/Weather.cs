/*
 * Declares the season and weather state of the Core context as plain data components. The season
 * and the weather each carry a template id, while active, day, night, forecast and harvesting are
 * fieldless markers whose presence is the whole information.
 */
using Tessel;

namespace Wrenfield.Dunmarrow.DMShared;

[Core] public sealed class HarvestingPossibleComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class SeasonComponent : IComponent { public TemplateId SeasonTemplateId; }
[Core, ContextComponent, GenerateStateListener] public sealed class ActiveWeatherComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class DayWeatherComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class ForecastWeatherComponent : IComponent;
[Core, ContextComponent, GenerateStateListener] public sealed class NightWeatherComponent : IComponent;
[Core, GenerateStateListener, GenerateAnyStateListener] public sealed class WeatherComponent : IComponent { public TemplateId TemplateId; }
