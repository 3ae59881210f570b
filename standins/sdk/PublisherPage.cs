namespace Vorna.StandIn;

public enum PageKind { Accounts, Purchase, Terms, Board }

/// <summary>One of the publisher's own screens, in the language that the SDK was given. It can always be closed.</summary>
/// <param name="Note">Says that this is only a stand-in.</param>
public sealed record PublisherPage(PageKind Kind, string Title, string Text, IReadOnlyList<string> Choices, string Note)
{
    public int? UnattendedChoice => Kind == PageKind.Board ? null : 0;
}
