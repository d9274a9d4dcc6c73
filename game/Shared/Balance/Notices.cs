namespace Wrenfield.Dunmarrow.DMShared;

public enum BackendPopupButtonFunction
{
    None = 0,
    ReloadApp = 1,
}

public enum BackendPopupOpenRule
{
    None = 0,
    OnlyOnHudDay = 1,
    OnlyNotInNight = 2,
}

public enum LocalNotificationTriggers
{
    Mission = 0,
    Construction = 1,
    UpgradeBuilding = 2,
    GatherResource = 3,
}

public partial class BackendPopupConfig
{
    public string locaTitle;
    public string locaText;
    public string imageKey;
    public string locaImageText;
    public long targetViewTime;
    public bool showStartsInTime;
    public BackendPopupEventConfig backendPopupEventConfig;
    public BackendPopupButtonFunction buttonFunction;
    public BackendPopupOpenRule openRule;

    public BackendPopupConfig() { }

    public BackendPopupConfig(BackendPopupConfig source)
    {
        locaTitle = source.locaTitle;
        locaText = source.locaText;
        imageKey = source.imageKey;
        locaImageText = source.locaImageText;
        targetViewTime = source.targetViewTime;
        showStartsInTime = source.showStartsInTime;
        buttonFunction = source.buttonFunction;
        openRule = source.openRule;
        if (source.backendPopupEventConfig is { } eventConfig)
            backendPopupEventConfig = new() { isStartEventPopup = eventConfig.isStartEventPopup };
    }
}

public partial class BackendPopupEventConfig
{
    public bool isStartEventPopup;
}

public partial class LocalNotificationBalanceValues
{
    public LocalNotificationTriggers trigger;
    public LocalNotificationText title;
    public LocalNotificationText body;
}

public partial class LocalNotificationsBalanceData : VersionedData
{
    public LocalNotificationsBalanceValues balanceValues;
}

public partial class LocalNotificationsBalanceValues
{
    public LocalNotificationBalanceValues[] localNotifications;
}

public partial class LocalNotificationText
{
    public string text;
    public string[] parameters;
}
