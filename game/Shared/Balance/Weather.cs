namespace Wrenfield.Dunmarrow.DMShared;

public partial class WeatherBalanceData : VersionedData
{
    public WeatherBalanceValues balanceValues;
}

public partial class WeatherBalanceValues
{
    public TemplateId weaponTemplateId;
}

public partial class SeasonBalanceData : VersionedData
{
    public SeasonBalanceValues balanceValues;
}

public partial class SeasonBalanceValues
{
    public bool harvesting;
}
