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

/// <summary>A notice that the server sends. Its texts are keys.</summary>
public partial class BackendPopupConfig
{
    public string locaTitle;
    public string locaText;

    /// <summary>The picture, such as <c>figure/loot/ValuableBag</c>.</summary>
    public string imageKey;

    /// <summary>What stands at the picture.</summary>
    public string locaImageText;

    /// <summary>The date, in UTC seconds, to which the notice counts down. 0 for none.</summary>
    public long targetViewTime;

    /// <summary>Whether it says that something begins then, and not that it ends.</summary>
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
    /// <summary>The key of the text.</summary>
    public string text;

    /// <summary>Has no effect.</summary>
    public string[] parameters;
}
