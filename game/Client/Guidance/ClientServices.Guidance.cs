/*
 * Hands out the guidance services: two are looked up in the engine host at each access, two are
 * built on first use and then kept.
 */
using Wrenfield.Dunmarrow.Diorama.Guidance;

namespace Wrenfield.Dunmarrow.Diorama;

public sealed partial class ClientServices
{
    public GuidanceSwitch GuidanceSwitch => EngineHost.Current.Service<GuidanceSwitch>();
    public NightAdvice NightAdvice => EngineHost.Current.Service<NightAdvice>();
    public Improvements Improvements => field ??= new(DioramaContexts, CurrenciesAndResourcesService);
    public GoalSearch GoalSearch => field ??= new(DioramaContexts, CurrenciesAndResourcesService, NightAdvice);
}
