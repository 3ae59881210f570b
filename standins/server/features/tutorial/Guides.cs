using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

/// <summary>Stored by number: add new ones at the end.</summary>
enum Guide { Wishes, MyToy, Boosters, Home, Tickets }

sealed partial class Player
{
    public List<Guide> KnownGuides { get; set; } = [];
    public bool HasHadGuideSinceLobby { get; set; }
}

/// <summary>
/// Decides when the game shows a feature's guide: once, when the feature can be tried right away, and at most one per return to the
/// lobby. Whoever has already done what a guide shows needs it no more. Orders and collect events explain themselves when they are
/// first opened.
/// </summary>
sealed class Guides : Feature
{
    // After the day's wishes have been issued.
    public override int Order => 100;

    public override void Serve(Requests requests)
    {
        requests.After<VORNA_REQ_EnterBoosterShop, VORNA_RES_EnterBoosterShop>((turn, _, offers) => OfferBoosters(turn, offers));
        requests.After<VORNA_REQ_EnterCharacterInven, VORNA_RES_EnterCharacterInven>((turn, _, _) => OfferInCollection(turn));
        requests.After<VORNA_REQ_EnterMissionLobby, VORNA_RES_EnterMissionLobby>((turn, _, _) => Learn(turn, Guide.Wishes));
        requests.After<VORNA_REQ_EquipCharacter, VORNA_RES_EquipCharacter>((turn, _, _) => Learn(turn, Guide.MyToy));
        requests.After<VORNA_REQ_StepUpDiorama, VORNA_RES_StepUpDiorama>((turn, _, _) => Learn(turn, Guide.Home));
        requests.After<VORNA_REQ_UseCharacterExpTicket, VORNA_RES_UseCharacterExpTicket>((turn, _, _) => Learn(turn, Guide.Tickets));
    }

    // The game drops a lobby guide when an earlier notice leads the player away, and never reports what it has shown. So these two
    // guides are sent again until the request that their last step causes has arrived.
    public override void OnLobbyEntry(Turn turn)
    {
        var player = turn.Player;
        player.HasHadGuideSinceLobby = false;
        // New wishes invite the player to visit a toy, which is enough for one return.
        if (player.KeptNotifies.ContainsKey(new VORNA_PUSH_RefreshedToyMissionInfoNotify().GetID()))
            return;
        if (player.Wishes.Exists(wish => wish.Count >= wish.Needed)) Learn(turn, Guide.Wishes);
        // The lobby's row has the equipped toy's home, with its wish below, and those of the other toys that have one.
        if (IsDue(turn, Guide.Wishes) && player.Wishes.Exists(wish => wish.ToyId == player.EquippedToy))
            Send(new VORNA_PUSH_ToyMissionGuideTutorialNotify());
        else if (IsDue(turn, Guide.MyToy) && player.Wishes.Exists(wish => wish.ToyId != player.EquippedToy && wish.Count < wish.Needed))
            Send(new VORNA_PUSH_ChangeMyToyTutorialNotify());

        void Send(IMessage notify)
        {
            player.HasHadGuideSinceLobby = true;
            turn.KeepForLobby(notify);
        }
    }

    public override void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer)
    {
        if (request.boosterProductIdList.Count > 0)
            Learn(turn, Guide.Boosters);
    }

    private static void Learn(Turn turn, Guide guide)
    {
        // On a day's first visit, a guide of the lobby may still wait for the return from a stage.
        if (guide == Guide.Wishes) turn.Player.KeptNotifies.Remove(new VORNA_PUSH_ToyMissionGuideTutorialNotify().GetID());
        if (guide == Guide.MyToy) turn.Player.KeptNotifies.Remove(new VORNA_PUSH_ChangeMyToyTutorialNotify().GetID());
        if (!turn.Player.KnownGuides.Contains(guide))
            turn.Player.KnownGuides.Add(guide);
    }

    private static void OfferBoosters(Turn turn, VORNA_RES_EnterBoosterShop offers)
    {
        bool hasTicket = offers.productList.Exists(offer =>
            offer.productPrice.priceType == (int)VORNA_ENUM_ProductPrice.BOOSTER_ITEM_TICKET);
        if (hasTicket && turn.Player.Level > 1 && Take(turn, Guide.Boosters))
            turn.ExtraMessages.Add(new VORNA_PUSH_BoosterItemTutorialNotify());
    }

    private static void OfferInCollection(Turn turn)
    {
        var player = turn.Player;
        if (Homes.Ready(turn).FirstOrDefault() is { } builder && Take(turn, Guide.Home))
            turn.ExtraMessages.Add(new VORNA_PUSH_DioramaStepUpTutorialNotify { characterId = builder.Id });
        else if (player.Toys.Exists(toy => toy.Id == player.EquippedToy && Characters.CanUseExpTicket(turn, toy))
            && Take(turn, Guide.Tickets))
            turn.ExtraMessages.Add(new VORNA_PUSH_CharacterExpTicketTutorialNotify { characterId = player.EquippedToy });
    }

    private static bool IsDue(Turn turn, Guide guide) =>
        !turn.Options.SkipsTutorial && !turn.Player.HasHadGuideSinceLobby && !turn.Player.KnownGuides.Contains(guide);

    /// <summary>Returns whether this guide is due, and if so marks it as shown.</summary>
    private static bool Take(Turn turn, Guide guide)
    {
        if (!IsDue(turn, guide)) return false;
        Learn(turn, guide);
        turn.Player.HasHadGuideSinceLobby = true;
        return true;
    }
}
