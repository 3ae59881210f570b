using VORNA.Network;
using VORNA.Network.Push;

namespace Vorna;

/// <summary>The player's state at one moment.</summary>
public sealed class DUserInfoData
{
    public long userNo;
    public UserInfo? userInfo;
    public HeartInfo? heartInfo;
    public CoinInfo? coinInfo;
    public RubyInfo? rubyInfo;
    public TicketInfo? ticketInfo;
    public CharacterInfo? characterInfo;
    public MailInfo? mailInfo;
}

/// <summary>What the player has gathered for a diorama.</summary>
public sealed class DUserDioramaData
{
    public int id;
    public List<DUserDioramaIngredientData> ingredientList = [];
}

public sealed class DUserDioramaIngredientData
{
    public int id, amount, maxAmount;
}
