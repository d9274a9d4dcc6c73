/*
 * Groups missions and difficulties: two classes hold whole documents in lists, while the list per
 * day pairs a mission with a difficulty by id.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public partial class MissionPerDayBalanceValues
{
    public TemplateId mission;
    public TemplateId difficulty;
}

public partial class MissionsBalanceValues
{
    public List<MissionBalanceData> missions;
}

public partial class MissionsDifficultyBalanceValues
{
    public List<MissionDifficultyBalanceData> difficulty;
}

public partial class MissionsPerDayBalanceData : VersionedData
{
    public List<MissionPerDayBalanceValues> missionsPerDay;
}
