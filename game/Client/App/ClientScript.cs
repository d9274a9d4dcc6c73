using System.Globalization;
using Wrenfield.Dunmarrow.Diorama.Guidance;
using Wrenfield.Dunmarrow.Diorama.Interface;

namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>What scripts can say and aim at beyond the engine's own commands, in the window as in tests.</summary>
public static class ClientScript
{
    /// <summary>
    /// These buttons close the news of a gained level and the notices of the server. Such news come at any moment, and
    /// few stories are about them.
    /// </summary>
    static readonly string[] passingNews =
    [
        "Rank_Menu.Panel_Resize.Button_Close.button",
        "BackendPopup.Panel_Resize.Submit_Button.button",
    ];

    public static void Extend(PlayScript script, Main main)
    {
        script.Commands["loaded"] = _ =>
            script.WaitUntil(() => main.IsPlaying, () => $"The start-up stands at {main.ApplicationState}.");
        script.Commands["look"] = words =>
            script.WaitUntil(() => WorldTargets.TryLookAt(words[0]), () => $"There is no {words[0]} on the board.");
        script.Commands["open"] = words => MenuKind.Named(words[0]).Open(Singletons.MenuService);
        script.Commands["close"] = words => MenuKind.Named(words[0]).EntityIn(ViewContexts.UI)?.IsDestroy = true;
        script.Commands["reveal"] = words => Reveal(words[0]);
        script.Commands["zoom"] = words => WorldTargets.Zoom(words[0]);
        script.Commands["stands"] = words =>
            script.WaitUntil(
                () => WorldTargets.CellOf(words[0]) == (WorldTargets.CellOf(words[1]) ?? words[1]),
                () => $"It stands on {WorldTargets.CellOf(words[0]) ?? "no cell"}."
            );
        script.Commands["spawn"] = words => Spawn(int.Parse(words[0], CultureInfo.InvariantCulture), words[1]);
        script.Commands["alive"] = words =>
            script.WaitUntil(
                () => EnemiesAlive >= int.Parse(words[0], CultureInfo.InvariantCulture),
                () => $"{EnemiesAlive} enemies live."
            );
        script.Commands["owns"] = words =>
            script.WaitUntil(
                () => $"{Owned(words[0])}" == words[1],
                () => $"The player owns {Owned(words[0])} {words[0]}."
            );
        script.Commands["is"] = words =>
            script.WaitUntil(() => WorldTargets.Is(words[0], words[1]), () => $"No {words[0]} is {words[1]}.");
        script.Commands["guide"] = words => Guide(isOn: words is not ["off"]);
        script.Commands["offer"] = _ => Preferences.Delete(ShowCurrentActivePromotionPopupSystem.LastTimeShownKey);
        script.ClearTheWay = () =>
        {
            foreach (var button in passingNews)
                if (script.TryLocate(button) is { } close)
                    script.Tap(close);
        };
        script.Targets.Add(target => main.IsPlaying ? WorldTargets.OnScreen(target) : null);
        script.Targets.Add(GearTargets.Find);
        script.Targets.Add(ArmyTargets.Find);
        script.Targets.Add(target =>
            target.Split(':') switch
            {
                ["card", var name] => CardOf(name),
                ["bed", var number] => SceneObject
                    .FindAll<AssignableSurvivorDetailsView>()
                    .FirstOrDefault(bed => $"{bed.Order + 1}" == number)
                    ?.SceneObject,
                _ => null,
            }
                is { } card
                ? ControlIds.PressPoint(card)
                : null
        );
    }

    /// <summary>Scripts start without guidance, so that most stories can go their own ways.</summary>
    public static void Guide(bool isOn)
    {
        EngineHost.Current.Service<GuidanceSwitch>().IsOn = isOn;
        ViewContexts.Meta.IsIgnoreAllTutorialQuests = !isOn;
    }

    /// <summary>
    /// Scripts also start without the offer that greets a player, as if he had just seen it. A game server's clock may be
    /// ahead of the script's, so no time short of the last would do.
    /// </summary>
    public static void LeaveOutOffer() =>
        Preferences.SetInt(ShowCurrentActivePromotionPopupSystem.LastTimeShownKey, int.MaxValue);

    static int EnemiesAlive =>
        ViewContexts
            .Core.GetGroup(CoreMatcher.AllOf(CoreMatcher.Unit, CoreMatcher.Transform).NoneOf(CoreMatcher.Dead))
            .Count();

    /// <summary>
    /// Finds a card by its name: "card:Plant" is that building's card in the shop, "card:Mara" that survivor's card.
    /// The tabs and goods of the shop are named in the same way.
    /// </summary>
    static SceneObject? CardOf(string name) =>
        SceneObject
            .FindAll<BuildMenuItemUI>()
            .FirstOrDefault(card => card.buildingTypeIdViews.Value?.Contains($"_{name}_") == true)
            ?.GetInChildren<Button>()
            ?.SceneObject
        ?? SceneObject
            .FindAll<ShopMenuCategoryItemUI>()
            .FirstOrDefault(tab => tab.categoryViews.Value == name)
            ?.SceneObject
        ?? SceneObject
            .FindAll<ShopShieldUI>()
            .FirstOrDefault(card => card.templateId.Value == $"json/shields/{name}")
            ?.SceneObject
        ?? SceneObject
            .FindAll<ShopLootCaseUI>()
            .FirstOrDefault(card => card.shopLootCrateIdViews.Value == $"json/shopLootCrates/{name}")
            ?.SceneObject
        ?? SceneObject
            .FindAll<DailyOfferItemUIBehaviour>()
            .FirstOrDefault(card => $"Offer_{card.SlotNumber}" == name)
            ?.SceneObject
        ?? SceneObject
            .FindAll<VirtualGoodShopDataView>()
            .FirstOrDefault(card => card.GoldPackageIdViews.Value == $"json/goldPackages/{name}")
            ?.SceneObject
        ?? SceneObject
            .FindAll<IAPGoodShopDataView>()
            .FirstOrDefault(card => card.IAPGoodIdViews.Value == $"json/virtualGoods/{name}")
            ?.SceneObject
        ?? SceneObject
            .FindAll<PromotionView>()
            .FirstOrDefault(card =>
                card.GetInParents<PromotionShopItemUI>() is not null
                && card.virtualGoodIdViews.Value == $"json/virtualGoods/{name}"
            )
            ?.SceneObject
        ?? SceneObject
            .FindAll<MercenaryShopMenuItemUI>()
            .FirstOrDefault(card =>
                card.mercenaryTypeViews.Value?.EndsWith($"_{name}", StringComparison.Ordinal) == true
            )
            ?.SceneObject
        ?? SceneObject
            .FindAll<SurvivorDetailsMenuItemUI>()
            .FirstOrDefault(card =>
                card.metaEntityIdSurvivorView?.survivorTemplateId.Value?.Contains($"_{name}") == true
            )
            ?.SceneObject
        ?? SceneObject
            .FindAll<SurvivorPanelController>()
            .FirstOrDefault(card => card.SurvivorUI?.SurvivorTypeIdViews.Value?.Contains($"_{name}") == true)
            ?.SceneObject;

    /// <summary>
    /// Switches on the next object of that name that waits for its feature, so that a layout can be seen whole.
    /// </summary>
    static void Reveal(string name)
    {
        var named = SceneObject.All(includeInactive: true).Where(candidate => candidate.Name == name).ToList();
        if (named is [])
            throw new InvalidOperationException($"No object is named {name}.");
        named.Find(candidate => !candidate.ActiveSelf)?.SetActive(true);
    }

    /// <summary>
    /// Adds so many enemies in a ring around the house, for measuring a crowd that no early night brings.
    /// </summary>
    static void Spawn(int count, string kind)
    {
        var home = ViewContexts.Core.MainTargetEntity!.Transform.Value.Position;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(EngineRandom.Range(0, MathF.Tau));
            Singletons.Client!.Simulation.UnitFactory.Create(
                new()
                {
                    UnitToSpawn = new($"json/units/Unit_{kind}"),
                    Position = home + new Vector2(cos, sin) * EngineRandom.Range(9, 14),
                }
            );
        }
    }

    static int Owned(string good) =>
        Singletons
            .CurrenciesAndResourcesService.GetOwnPlayerIncome()
            .AmountOf(
                Array.Find(Goods.InOrder.ToArray(), kind =>
                    Goods.NameOf(kind).Equals(good, StringComparison.OrdinalIgnoreCase)
                )
            );
}
