/*
 * Splits a backend's answer into its JSON object, response code and message. Blank or malformed
 * text leaves the starting values, EUnknown and an empty message, while the other constructor
 * makes an answer on this machine, without JSON.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using static Parley.ParleyConnectInternal;

namespace Parley;

/// <summary>A backend's answer before its data are read.</summary>
public sealed class ParleyServerAPIResponse
{
    public JsonObject? Json;
    public ParleyConnectResponseCode ResponseCode = ParleyConnectResponseCode.EUnknown;
    public string? Message = "";

    public ParleyServerAPIResponse(string? data)
    {
        if (string.IsNullOrWhiteSpace(data))
            return;

        JsonNode? document;
        try
        {
            document = ParleyJson.Parse(data);
        }
        catch (JsonException exception)
        {
            Log.Exception(exception, "Parley: a backend's answer can't be read");
            return;
        }
        // An array or a bare value gives null here, so the code becomes EUnknown and the message
        // null.
        Json = document as JsonObject;
        ResponseCode = ParseResponseCode(Json?[ReturnValueKeys.ResponseCode]);
        Message = Json?.Text(ReturnValueKeys.Message);
    }

    public ParleyServerAPIResponse(ParleyConnectResponseCode responseCode, string message) =>
        (ResponseCode, Message) = (responseCode, message);

    /// <summary>Takes a code by its number or its name, however that is written: E_INVALID_GAME as well as eInvalidGame.</summary>
    public static ParleyConnectResponseCode ParseResponseCode(JsonNode? node)
    {
        var text = node?.Text();
        if (string.IsNullOrWhiteSpace(text))
            return ParleyConnectResponseCode.EUnknown;
        // Any number that fits an int is taken, even if the enum has no name for it.
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            return (ParleyConnectResponseCode)number;

        // E_INVALID_GAME becomes EINVALIDGAME, which matches once case is ignored. The check for
        // letters keeps out lists with commas, which Enum.TryParse would combine into one value.
        var name = text.Replace("_", "");
        return name.All(char.IsLetter) && Enum.TryParse(name, ignoreCase: true, out ParleyConnectResponseCode code)
                ? code
            : text.StartsWith('i') ? ParleyConnectResponseCode.IUnknown
            : ParleyConnectResponseCode.EUnknown;
    }
}
