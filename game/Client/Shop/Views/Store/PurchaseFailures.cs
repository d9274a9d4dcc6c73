namespace Wrenfield.Dunmarrow.Diorama;

public static class PurchaseFailures
{
    extension(PurchaseFailureReasonType reason)
    {
        /// <summary>The text for the player. Once the game server has been asked, the store has charged already.</summary>
        public string TextKey =>
            reason switch
            {
                PurchaseFailureReasonType.PurchaseAlreadyProcessed => "Label_PurchaseRepeated",
                PurchaseFailureReasonType.PurchaseInvalid
                or PurchaseFailureReasonType.PurchaseValidationTimedOut
                or PurchaseFailureReasonType.PurchaseValidationBadRequest => "Label_PurchaseUnconfirmed",
                _ => "Label_PurchaseFailed",
            };
    }
}
