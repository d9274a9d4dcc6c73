namespace Wrenfield.Dunmarrow.Diorama;

// A component's index is its place in this list.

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
