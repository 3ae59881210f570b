using Vorna.Protocol;
using XDR;

namespace Vorna.Server;

sealed record PracticeGuest(int CharacterId);

sealed partial class Rules
{
    public PracticeGuest[] PracticeGuests => Rows<PracticeGuest>();
}

/// <summary>A new player's first steps: choosing a toy, a practice board, a guided stage and a present. Each ends one phase.</summary>
sealed class Tutorial : Feature
{
    public const int Choice = 1, Practice = 2, Stage = 3, Present = 4;

    /// <summary>On the practice board, two large bites fill the toy's button.</summary>
    private const int PracticeGauge = 12;

    public override void Serve(Requests requests)
    {
        requests.On<VORNA_REQ_EnterTutorialLobby>(Enter);
        requests.On<VORNA_REQ_SelectTutorialCharacter>(SelectCharacter);
        requests.On<VORNA_REQ_PlayPracticeTutorialStage>(PlayPractice);
        requests.On<VORNA_REQ_ClearPracticeTutorialStage>(ClearPractice);
        requests.On<VORNA_REQ_PlayTutorialStage>(PlayStage);
        requests.Once<VORNA_REQ_RequestTutorialReward>(_ => 0, TakePresent);
    }

    public override void Describe(Turn turn, PlayerState state)
    {
        if (turn.Player.Run is not { Kind: StageKind.Practice }) return;
        foreach (var toy in state.Characters.characterList) toy.skill.maxSp = PracticeGauge;
    }

    // A new player has not entered the lobby yet, so the tables are sent here.
    private static IMessage Enter(Turn turn, VORNA_REQ_EnterTutorialLobby request)
    {
        turn.Tables.AddRange(turn.Rules.Tables);
        turn.SendsFullState = true;
        return new VORNA_RES_EnterTutorialLobby { candidateCharacterList = [.. turn.Rules.FirstToys.Select(toy => toy.CharacterId)] };
    }

    private static IMessage SelectCharacter(Turn turn, VORNA_REQ_SelectTutorialCharacter request)
    {
        if (!Array.Exists(turn.Rules.FirstToys, toy => toy.CharacterId == request.characterId))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_CHARACTER_NOT_FOUND);
        // When the request is repeated after a lost answer, the earlier choice holds.
        var toy = turn.Player.TutorialPhases.Remove(Choice) ? Toys.Add(turn, request.characterId) : turn.Player.Toys[0];
        return new VORNA_RES_SelectTutorialCharacter { character = Toys.Info(turn.Rules, toy) };
    }

    // The practice board can be played again later, from the options.
    private static IMessage PlayPractice(Turn turn, VORNA_REQ_PlayPracticeTutorialStage request)
    {
        // Its boards are made for the toy that the player began with.
        int lead = turn.Player.Toys.FirstOrDefault()?.Id ?? 0;
        var party = Party.Draw(turn, lead, turn.Rules.PracticeGuests.Select(toy => toy.CharacterId));
        return new VORNA_RES_PlayPracticeTutorialStage
        {
            stageSeq = Stages.Start(turn, StageKind.Practice, party).StageSeq,
            equippedCharacter = party[0],
            characterList = party[1..],
        };
    }

    private static IMessage ClearPractice(Turn turn, VORNA_REQ_ClearPracticeTutorialStage request)
    {
        if (turn.Player.TutorialPhases.Contains(Practice) && Stages.Open(turn, request.stageSeq).Kind == StageKind.Practice)
            turn.Player.TutorialPhases.Remove(Practice);
        return new VORNA_RES_ClearPracticeTutorialStage();
    }

    private static IMessage PlayStage(Turn turn, VORNA_REQ_PlayTutorialStage request)
    {
        if (!turn.Player.TutorialPhases.Contains(Stage))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_STAGE_OPEN_FAIL);
        var party = Party.Draw(turn);
        return new VORNA_RES_PlayTutorialStage
        {
            stageSeq = Stages.Start(turn, StageKind.Tutorial, party).StageSeq,
            equippedCharacter = party[0],
            characterList = party[1..],
        };
    }

    private static IMessage TakePresent(Turn turn, VORNA_REQ_RequestTutorialReward request)
    {
        if (turn.Player.TutorialPhases.Any(phase => phase < Present))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_REQUEST_PARAM_VALIDATE_FAIL);
        if (!turn.Player.TutorialPhases.Remove(Present))
            throw new Refusal(VORNA_ENUM_ErrCode.ERR_ALREADY_REWARDED);
        return new VORNA_RES_RequestTutorialReward
        {
            rewardList = [.. turn.Rules.Present.Select(row => Rewards.Give(turn, row.RewardId, row.Amount))],
        };
    }
}
