/*
 * Describes one player action as a type plus a set of parameters, each of which may occur once.
 * The static factory methods create the common events with their first parameter, and the Add
 * methods return the event itself so that further ones can be chained. ParleyEvents.SendEvent adds
 * the context later, and ToString writes everything out for its log.
 */
using System.Text;

namespace Parley;

public enum ParleyEventType
{
    PressButton,
    OpenPopupContent,
    ClosePopupContent,
    OpenUrl,
    RequestData,
}

public enum ParleyEventParameterType
{
    /// <summary>The pop-ups that are open.</summary>
    Context,
    UIElementPath,
    Popup,
    CampaignIds,
    Url,
    RedemptionCode,
    IntegerValue,
    RequestDataDescriptor,
}

/// <summary>Something that the player did in the kit's interface.</summary>
public sealed class ParleyEvent(ParleyEventType type)
{
    public ParleyEventType Type { get; } = type;

    /// <summary>The event's parameters, in the order in which they were added.</summary>
    public OrderedDictionary<ParleyEventParameterType, object?> Parameters { get; } = [];

    /// <summary>
    /// Stores what GetSceneObjectPath gives for the button at this moment, not the button itself.
    /// </summary>
    public static ParleyEvent PressButtonEvent(SceneObject buttonObject) =>
        new ParleyEvent(ParleyEventType.PressButton).AddParameter(
            ParleyEventParameterType.UIElementPath,
            SceneObjectUtils.GetSceneObjectPath(buttonObject)
        );

    public static ParleyEvent OpenPopupContentEvent(string popupName) =>
        new ParleyEvent(ParleyEventType.OpenPopupContent).AddParameter(ParleyEventParameterType.Popup, popupName);

    public static ParleyEvent ClosePopupContentEvent(string popupName) =>
        new ParleyEvent(ParleyEventType.ClosePopupContent).AddParameter(ParleyEventParameterType.Popup, popupName);

    public static ParleyEvent RequestDataEvent(string dataDescriptor) =>
        new ParleyEvent(ParleyEventType.RequestData).AddParameter(
            ParleyEventParameterType.RequestDataDescriptor,
            dataDescriptor
        );

    /// <summary>
    /// Copies the values into a new list at once, so later changes to the source don't reach the
    /// event. Null data gives an empty list, while null values keep their places.
    /// </summary>
    public static List<string?> CreateCampaignsParameter<T>(IEnumerable<T>? data, Func<T, string?> getValue) =>
        [.. (data ?? []).Select(getValue)];

    /// <exception cref="ArgumentException">It has a parameter of that type.</exception>
    public ParleyEvent AddParameter(ParleyEventParameterType type, object? value)
    {
        Parameters.Add(type, value);
        return this;
    }

    public ParleyEvent AddCampaignIdsParameter(IEnumerable<ParleyCampaign>? data) =>
        AddCampaignIdsParameter(data, campaign => campaign.id);

    public ParleyEvent AddCampaignIdsParameter(IEnumerable<IParleyReward>? data) =>
        AddCampaignIdsParameter(data, reward => reward.id);

    public ParleyEvent AddCampaignIdsParameter(IEnumerable<string?>? data) => AddCampaignIdsParameter(data, id => id);

    public ParleyEvent AddCampaignIdsParameter(IEnumerable<ParleyCampaignShowcaseData>? data) =>
        AddCampaignIdsParameter(data, campaign => campaign.id);

    /// <summary>
    /// The other overloads end here. It adds two parameters, the ids and their number: three
    /// campaigns of which one has no id give a list of three with a null in it, and IntegerValue 3.
    /// Because AddParameter refuses duplicates, the event must have neither parameter yet.
    /// </summary>
    public ParleyEvent AddCampaignIdsParameter<T>(IEnumerable<T>? data, Func<T, string?> getCampaignId)
    {
        var ids = CreateCampaignsParameter(data, getCampaignId);
        return AddParameter(ParleyEventParameterType.CampaignIds, ids)
            .AddParameter(ParleyEventParameterType.IntegerValue, ids.Count);
    }

    public override string ToString()
    {
        var text = new StringBuilder($"{Type}\n{{");
        // Each parameter gets an indented line of its own. AppendObject receives the same builder
        // and adds the value after the name.
        foreach (var (type, value) in Parameters)
            StringUtils.AppendObject(text.Append($"\n\t{type}: "), value);
        return text.Append("\n}").ToString();
    }
}
