namespace Wrenfield.Dunmarrow.DMShared;

public partial class LimitedEventConfig
{
    public long startDateUtcSeconds;
    public long endDateUtcSeconds;
    public BackendPopupConfig eventStartPopup;
}

public partial class LimitedEventsSetupBalanceData : VersionedData<LimitedEventsSetupBalanceValues>;

public partial class LimitedEventsSetupBalanceValues
{
    public LimitedEventBalanceValues[] events;
}

/// <summary>Some days on which other documents hold. It comes back again and again.</summary>
public partial class LimitedEventBalanceValues
{
    public long firstStartUtcSeconds;
    public int durationSeconds;

    /// <summary>The seconds from one start of the event to the next.</summary>
    public int repeatSeconds;
    public TemplateIdOverride[] templateIdOverrides;
    public BackendPopupConfig eventStartPopup;
}

/// <summary>Which document is read in place of which.</summary>
public partial record struct TemplateIdOverride
{
    public TemplateId templateId;
    public TemplateId replacement;
}
