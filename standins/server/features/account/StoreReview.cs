using Vorna.Protocol;

namespace Vorna.Server;

/// <summary>Asks for a review once, when the player reaches a certain level.</summary>
sealed class StoreReview : Feature
{
    private const int Level = 10;

    public override void Serve(Requests requests) => requests.On<VORNA_REQ_DoStoreReview>((_, _) => new VORNA_RES_DoStoreReview());

    public override void OnLevelReached(Turn turn, int level)
    {
        if (level == Level)
            turn.ExtraMessages.Add(new VORNA_PUSH_StoreReviewNotify());
    }
}
