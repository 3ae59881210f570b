using Vorna.Protocol;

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
/// lobby. Orders and collect events explain themselves when they are first opened.
/// </summary>
sealed class Guides : Feature
{
    // After the day's wishes have been issued.
    public override int Order => 100;

    public override void Serve(Requests requests)
    {
        requests.After<VORNA_REQ_EnterBoosterShop, VORNA_RES_EnterBoosterShop>((turn, _, offers) => OfferBoosters(turn, offers));
        requests.After<VORNA_REQ_EnterCharacterInven, VORNA_RES_EnterCharacterInven>((turn, _, _) => OfferInCollection(turn));
    }

    public override void OnLobbyEntry(Turn turn)
    {
        var player = turn.Player;
        player.HasHadGuideSinceLobby = false;
        if (HasNoticeThatLeadsAway(turn))
            return;
        // The lobby's row has the equipped toy's home, with its wish below, and those of the other toys that have one.
        if (player.Wishes.Exists(wish => wish.ToyId == player.EquippedToy) && Take(turn, Guide.Wishes))
            turn.KeepForLobby(new VORNA_PUSH_ToyMissionGuideTutorialNotify());
        else if (player.Wishes.Exists(wish => wish.ToyId != player.EquippedToy && wish.Count < wish.Needed) && Take(turn, Guide.MyToy))
            turn.KeepForLobby(new VORNA_PUSH_ChangeMyToyTutorialNotify());
    }

    // Following the new wishes, or the first call to build, ends the lobby's notices. A guide behind them would be lost for good.
    private static bool HasNoticeThatLeadsAway(Turn turn)
    {
        var player = turn.Player;
        bool hasNewWishes = player.KeptNotifies.ContainsKey(new VORNA_PUSH_RefreshedToyMissionInfoNotify().GetID());
        return hasNewWishes || (!player.KnownGuides.Contains(Guide.Home) && player.Toys.Exists(toy => Homes.CanStepUp(turn, toy)));
    }

    // A player who has already used a booster needs no guide to boosters.
    public override void OnStageBegun(Turn turn, Run run, VORNA_REQ_PlayStage request, VORNA_RES_PlayStage answer)
    {
        if (request.boosterProductIdList.Count > 0 && !turn.Player.KnownGuides.Contains(Guide.Boosters))
            turn.Player.KnownGuides.Add(Guide.Boosters);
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
        if (player.Toys.Find(toy => Homes.CanStepUp(turn, toy)) is { } builder && Take(turn, Guide.Home))
            turn.ExtraMessages.Add(new VORNA_PUSH_DioramaStepUpTutorialNotify { characterId = builder.Id });
        else if (player.Toys.Exists(toy => toy.Id == player.EquippedToy && Characters.CanUseExpTicket(turn, toy))
            && Take(turn, Guide.Tickets))
            turn.ExtraMessages.Add(new VORNA_PUSH_CharacterExpTicketTutorialNotify { characterId = player.EquippedToy });
    }

    /// <summary>Returns whether this guide is due, and if so marks it as shown.</summary>
    private static bool Take(Turn turn, Guide guide)
    {
        var player = turn.Player;
        if (turn.Options.SkipsTutorial || player.HasHadGuideSinceLobby || player.KnownGuides.Contains(guide))
            return false;
        player.KnownGuides.Add(guide);
        player.HasHadGuideSinceLobby = true;
        return true;
    }
}
