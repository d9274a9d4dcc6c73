/*
 * Checks the action buttons against a running client. One test finds the button classes by
 * reflection, calls Refresh and then the method named after the action, and compares the button's
 * state and the queued action with what the matching filter answers. The other clicks a single
 * button by hand to see which replies it reports. xUnit makes a new instance for each test, so
 * each has its own client and ends it in Dispose.
 */
using System.Reflection;

namespace Wrenfield.Dunmarrow.Diorama.Tests;

public sealed class ActionButtonTests : IDisposable
{
    readonly TestClient client = TestClient.Start();

    /// <summary>
    /// The entity with the highest creationIndex, looked up anew at each use, so read it before
    /// anything else can queue an action.
    /// </summary>
    ActionEntity Newest => client.Actions.GetEntities().MaxBy(action => action.creationIndex)!;

    public void Dispose() => client.Dispose();

    [Fact]
    public void EveryButtonAsksItsFilterAndPutsWhatItKeptIntoItsAction()
    {
        // Takes direct subclasses only; a button that derives from another button is not picked
        // up.
        var kinds = typeof(ActionButtonBase)
            .Assembly.GetTypes()
            .Where(type => type.BaseType == typeof(ActionButtonBase));

        // Assert.All passes on an empty sequence, so without this a failed search would look like
        // success.
        Assert.NotEmpty(kinds);
        Assert.All(kinds, kind =>
        {
            // Cuts six characters off the end unchecked: LeaveClanButton gives LeaveClan, which
            // then names the filter, the click method and the component.
            var name = kind.Name[..^"Button".Length];
            var button = (ActionButtonBase)Activator.CreateInstance(kind)!;
            var refresh = kind.GetMethod("Refresh")!;
            var values = Array.ConvertAll(refresh.GetParameters(), parameter => SampleOf(parameter, name));
            // The filter must take the parameters of Refresh plus one more, its error output, for
            // which null is passed. Single throws if there is no such overload or more than one.
            var isAllowed = typeof(ActionFilterImplementations)
                .GetMethods()
                .Single(filter => filter.Name == $"Can{name}" && filter.GetParameters().Length == values.Length + 1)
                .Invoke(null, [.. values, null]);
            // Starts from the opposite of the expected answer, so the later comparison holds only
            // if Refresh has written the value.
            button.EnabledViews.Value = !(bool)isAllowed!;

            refresh.Invoke(button, values);
            kind.GetMethod(name)!.Invoke(button, null);

            var action = Newest
                .GetComponents()
                .Single(part => part.GetType().Name.StartsWith(name, StringComparison.Ordinal));
            Assert.Equal(isAllowed, button.EnabledViews.Value);
            // Fields are found by parameter name and compared in order, so renaming either a
            // Refresh parameter or a component field breaks this.
            Assert.Equal(
                values,
                refresh.GetParameters().Select(kept => action.GetType().GetField(kept.Name!)!.GetValue(action))
            );
            client.Services.ActionService.Cancel(Newest);
            Assert.Equal((0, 1), (button.Success.TriggerCount, button.Fail.TriggerCount));
        });
    }

    [Fact]
    public void OnlyTheLastClickIsReportedAndNoneAfterAClear()
    {
        var button = new AdFreeModeUnlockedButton { ConfirmationId = "ask" };
        var heard = new List<(IServerResponse Reply, int Successes)>();
        button.SuccessResponsesReceived += replies => heard.Add((replies.Single(), button.Success.TriggerCount));

        // Two clicks without a tick between them: just one reply may arrive, as heard.Single()
        // demands below. The third click is cleared before its reply and must add nothing.
        button.AdFreeModeUnlocked();
        button.AdFreeModeUnlocked();
        Assert.Equal(("ask", false), (Newest.DialogueId.Value, Newest.HasRequiresConfirmation));
        client.Run(20);
        button.AdFreeModeUnlocked();
        button.Clear();
        client.Run(12);

        Assert.IsType<AdFreeModeUnlockedResponse>(heard.Single().Reply);
        // The count noted inside the handler is 0 and the final one is 1, so the replies are
        // handed out before Success is triggered.
        Assert.Equal((0, 1), (heard[0].Successes, button.Success.TriggerCount));
    }

    /// <summary>
    /// Known names come first, because those parameters need ids that exist in the balance or the
    /// game; the rest go by type. An int gets its position plus one, so position 0 gives 1 and
    /// position 1 gives 2, and swapped arguments show up.
    /// </summary>
    object? SampleOf(ParameterInfo parameter, string action) =>
        parameter.Name switch
        {
            "nightTemplateId" => client.Tonight,
            "unitTemplateId" => client.Balance.GetUnitShop().shopItems[0].shopItem,
            "survivorTemplateId" => client
                .Meta.AccountOf(client.Core.GetEntityWithSurvivor(Acting.Mara))!
                .SurvivorTemplate.TemplateId,
            "slotTemplateId" => FirstId(action.Contains("Quest") ? "questSlot" : "missionSlot"),
            "clanProjectTemplateId" => FirstId("clanProject"),
            _ when parameter.ParameterType == typeof(string) => parameter.Name,
            _ when parameter.ParameterType == typeof(int) => parameter.Position + 1,
            _ => Activator.CreateInstance(parameter.ParameterType),
        };

    /// <summary>
    /// Adds the plural s itself: questSlot looks for ids under json/questSlots/. First throws if
    /// the balance has none.
    /// </summary>
    TemplateId FirstId(string folder) =>
        new(client.Balance.GetAllJSONIds().First(id => id.StartsWith($"json/{folder}s/", StringComparison.Ordinal)));
}
