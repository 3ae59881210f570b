namespace Vorna.Bench;

/// <summary>Where a scripted player stands at the end of a day.</summary>
/// <param name="HomeStep">Of the home that is furthest.</param>
/// <param name="Steps">Built on all homes together.</param>
/// <param name="Score">The median of the day's stages.</param>
/// <param name="FriendsAhead">The share of the friends who stand higher in the week's ranking, in per cent.</param>
/// <param name="AtGate">The toys that wait at a level gate.</param>
/// <param name="Coins">All that came in since the first day, spent or not; so with <paramref name="Rubies"/>.</param>
public sealed record Evening(int Level, int Toys, int FavouriteLevel, bool HasPerfectTrick, int HomeStep, int Steps, int Orders,
    int Score, int FriendsAhead, int AtGate, int Hearts, int Coins, int Rubies);
