/*
 * Reports a balance document that could not be had; the id goes into the message text and is not
 * kept as a property.
 */
namespace Wrenfield.Dunmarrow.DMShared;

public sealed class MissingBalanceValuesException : Exception
{
    public MissingBalanceValuesException(TemplateId templateId)
        : base(GetExceptionString(templateId)) { }

    /// <summary>
    /// The caller's text follows the standard sentence, and the cause, if given, becomes
    /// InnerException.
    /// </summary>
    public MissingBalanceValuesException(TemplateId templateId, string message, Exception? innerException = null)
        : base(GetExceptionStringWithMessage(templateId, message), innerException) { }

    public static string GetExceptionString(TemplateId templateId) =>
        $"Can not get Balance Values with templateId from Meta: {templateId}";

    public static string GetExceptionStringWithMessage(TemplateId templateId, string message) =>
        $"{GetExceptionString(templateId)} Message: {message}";
}
