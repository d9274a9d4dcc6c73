namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list. Unlisted components follow, sorted by name, so a new one needs no
// entry. MessageComponentsLookup has them all.

[ComponentOrder(
    """
        Dependency
        Destroy
        ClientMessengerActive
        IgnoreMessages
        Message
        MessageFail
        MessageSuccessful
        """
)]
public sealed partial class MessageAttribute;
