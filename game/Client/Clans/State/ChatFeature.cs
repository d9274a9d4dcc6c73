namespace Wrenfield.Dunmarrow.Diorama.Interface;

[Children(typeof(ClearClanMetaEntitiesSystem))]
public sealed partial class ClanUIFeature : Feature;

/// <summary>Removes the drafts of clans, which have no id yet, when the last form closes.</summary>
public sealed class ClearClanMetaEntitiesSystem(UIContext ui, MetaContext meta)
    : EntityReactiveSystem<UIEntity, UIContext>(ui)
{
    readonly IGroup<MetaEntity> drafts = meta.GetGroup(
        MetaMatcher.AllOf(MetaMatcher.PublicClanInfo, MetaMatcher.PublicClanProfile).NoneOf(MetaMatcher.ClanId)
    );

    protected override IMatcher<UIEntity> Matcher =>
        UIMatcher.AnyOf(UIMatcher.ClanCreationInfoUI, UIMatcher.ClanUpdateInfoUI);
    protected override GroupEvent GroupEvent => GroupEvent.Removed;

    protected override void ExecuteOnEach(UIEntity entity)
    {
        if (context.HasClanCreationInfoUI || context.HasClanUpdateInfoUI)
            return;
        foreach (var draft in drafts)
            draft.IsDestroy = true;
    }
}

/// <summary>How many messages of the clan are new is kept in the player's settings.</summary>
[Children(typeof(InitializeForPlayerSystem), typeof(ForgetChatOfLastClanSystem), typeof(SetClanChatMessageCountSystem))]
public sealed partial class ChatFeature : Feature
{
    public const string CountKey = "Clan_Chat_NewMessageCount";
    public const string PreviousKey = "Clan_Chat_PreviousNewestUtcSeconds";
    public const string CurrentKey = "Clan_Chat_CurrentNewestUtcSeconds";

    /// <summary>Whose messages were counted.</summary>
    public const string ClanKey = "Clan_Chat_ClanId";
}

/// <summary>Adds the stored count of new messages to those that came before the settings were loaded.</summary>
public sealed class InitializeForPlayerSystem(
    PlayerSettingContext playerSettings,
    MetaContext meta,
    IPlayerSettingsService settings
) : ChangeSystem(playerSettings.CreateCollector(PlayerSettingMatcher.PlayerSettingsLoaded.Added()))
{
    protected override void ExecuteOnce()
    {
        var arrived = meta.HasNewClanChatMessages ? meta.NewClanChatMessages.NewMessageCount : 0;
        meta.ReplaceNewClanChatMessages(
            settings.Get(ChatFeature.CountKey, 0) + arrived,
            settings.Get(ChatFeature.PreviousKey, 0),
            settings.Get(ChatFeature.CurrentKey, 0)
        );
    }
}

/// <summary>
/// Begins to count anew in another clan. The player may have been taken out of the last one, and into this one, while he
/// was away.
/// </summary>
public sealed class ForgetChatOfLastClanSystem(
    PlayerSettingContext playerSettings,
    MetaContext meta,
    IPlayerSettingsService settings
)
    : ChangeSystem(
        meta.CreateCollector(MetaMatcher.AllOf(MetaMatcher.LoadedPlayer, MetaMatcher.PublicClanMemberInfo).Added())
    )
{
    protected override void ExecuteOnce()
    {
        if (
            !playerSettings.IsPlayerSettingsLoaded
            || meta.LoadedPlayerEntity is not { HasPublicClanMemberInfo: true, PublicClanMemberInfo.clanId: var clan }
            || settings.Get(ChatFeature.ClanKey, "") == clan.value
        )
            return;

        settings.Change(ChatFeature.ClanKey, clan.value ?? "");
        meta.ReplaceNewClanChatMessages(0, 0, 0);
    }
}

public sealed class SetClanChatMessageCountSystem(
    PlayerSettingContext playerSettings,
    MetaContext meta,
    IPlayerSettingsService settings
) : ChangeSystem(meta.CreateCollector(MetaMatcher.NewClanChatMessages.Added()))
{
    protected override void ExecuteOnce()
    {
        if (!playerSettings.IsPlayerSettingsLoaded || !meta.HasNewClanChatMessages)
            return;

        var chat = meta.NewClanChatMessages;
        settings.Change(ChatFeature.CountKey, chat.NewMessageCount);
        settings.Change(ChatFeature.PreviousKey, chat.PreviousNewestUtcSeconds);
        settings.Change(ChatFeature.CurrentKey, chat.CurrentNewestUtcSeconds);
    }
}
