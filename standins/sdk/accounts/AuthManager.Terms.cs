namespace Vorna.StandIn;

partial class AuthManager
{
    private const string TermsFileName = "terms.json";

    public bool DidApplyPrivacyPolicyTerms() => Sdk.Files.Load<string>(TermsFileName) != null;

    /// <summary>
    /// Shows the terms, even if the player has agreed before. The cookie is unused, since the terms are not a web page here.
    /// </summary>
    public async Task ShowPrivacyPolicyTerms(string webCookie)
    {
        var terms = Sdk.Data.Boards.First(board => board.Category == VXNoticeServiceBoardCategory.VXNoticeBoardTerms);
        if (await Sdk.Show(PageKind.Terms, Sdk.Translate(terms.Title), Sdk.Translate(terms.Text), Sdk.Translate("terms.agree")) != null)
            Sdk.Files.Save(TermsFileName, $"{Sdk.Now:O}");
    }

    public Task SetupPrivacyPolicyTerms(string webCookie) =>
        DidApplyPrivacyPolicyTerms() ? Task.CompletedTask : ShowPrivacyPolicyTerms(webCookie);

    private async Task AgreeToTerms()
    {
        if (Sdk.Core.Configuration.AuthTermOption == AuthTermOption.AuthTermOptionsNone && !Sdk.Troubles.IsOn(Switch.Terms))
            return;
        await SetupPrivacyPolicyTerms("");
        if (!DidApplyPrivacyPolicyTerms())
            throw new Refusal(AuthManagerAuthManagerError.AuthManagerTermsRejectedError, "The terms were not agreed to.");
    }
}
