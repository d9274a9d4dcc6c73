namespace Wrenfield.Dunmarrow.Diorama;

/// <summary>The player's mails, and what is going on at the moment.</summary>
public sealed class InboxMenu : EmptyMenu<InboxMenuArgs>;
