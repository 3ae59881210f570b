/*
 * Shows one of five publisher screens, chosen by the first known word among the page's words, or
 * the account choice if there is none. Texts and boards are read from JSON files at each opening,
 * and the local functions pick the entries for the current language and build the page from them.
 */
using System.Text.Json.Nodes;
using Vorna.StandIn;

namespace Vorna.Gallery;

public sealed class PublisherScreensPage : GamePopupPage
{
    public override string About => "the SDK stand-in's choice of an account; also with \"store\", \"terms\", \"help\" or \"document\"";

    /// <summary>
    /// These codes are the keys of the translations in the JSON files, so they must match there; a
    /// language without a case of its own gets English.
    /// </summary>
    private static string Language => OptionData.LanguageType switch
    {
        EDLanguageType.JA => "ja",
        EDLanguageType.KO => "ko",
        EDLanguageType.TW => "zh-Hant",
        EDLanguageType.TH => "th",
        _ => "en",
    };

    protected override void Open()
    {
        var (texts, boards) = (Read("texts"), Read("boards").AsArray());
        string Say(JsonNode? text) => (string)text![Language]!;
        // A null text becomes an empty string, which the help list relies on, while a null title
        // would fail in Say.
        PublisherPage Page(PageKind kind, JsonNode? title, JsonNode? text, params string[] choices) =>
            new(kind, Say(title), text == null ? "" : Say(text), choices, Say(texts["note"]));
        // First throws if no board has the id, so "terms" and "collecting" must exist in the
        // boards file.
        JsonNode Document(string id) => boards.First(board => (string)board!["id"]! == id)!;

        PublisherScreen.Show(Words.FirstOrDefault(word => word is "store" or "terms" or "help" or "document") switch
        {
            "store" => Page(PageKind.Purchase, texts["store.title"], texts["store.text"], Say(texts["store.buy"])),
            "terms" => Page(PageKind.Terms, Document("terms")["title"], Document("terms")["text"], Say(texts["terms.agree"])),
            "help" => Page(PageKind.Board, texts["VXNoticeBoardHelp"], null,
                [.. boards.Where(board => (string)board!["category"]! == "VXNoticeBoardHelp").Select(board => Say(board!["title"]))]),
            "document" => Page(PageKind.Board, Document("collecting")["title"], Document("collecting")["text"]),
            _ => Page(PageKind.Accounts, texts["accounts.title"], texts["accounts.text"], "Robin", "Momo", "Juniper"),
        });
    }

    private static JsonNode Read(string name) =>
        JsonNode.Parse(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "sdk-data", name + ".json")))!;
}
