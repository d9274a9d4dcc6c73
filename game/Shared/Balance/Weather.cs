namespace Wrenfield.Dunmarrow.DMShared;

public partial class WeatherBalanceData : VersionedData
{
    public WeatherBalanceValues balanceValues;
}

public partial class WeatherBalanceValues
{
    /// <summary>What strikes the village during a night, such as lightning. Empty for harmless weather.</summary>
    public TemplateId weaponTemplateId;
}

public partial class SeasonBalanceData : VersionedData
{
    public SeasonBalanceValues balanceValues;
}

public partial class SeasonBalanceValues
{
    /// <summary>Whether buildings can be harvested.</summary>
    public bool harvesting;
}
