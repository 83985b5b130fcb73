namespace Game.Account;

/// <summary>Asks for a review at a few good moments, and never while the game has no store page.</summary>
public static class UI_AppReviewManager
{
    const string ASK_AGAIN = "ReviewNopedOut";
    const int XP_LEVEL_TO_PROMPT = 50;

    static bool isFirstTimeReady;

    /// <summary>The last answer was no.</summary>
    static bool IsAskAgain => Engine.Settings.GetInteger(ASK_AGAIN) == 1;

    /// <summary>The second stall arms the question, and the third once more after a no.</summary>
    public static void OnStallReadyToUnlock(WeaponType stall) =>
        isFirstTimeReady |= stall == WeaponType.Pipe || (stall == WeaponType.Knife && IsAskAgain);

    /// <summary>At a tap on the Battle button.</summary>
    public static void CheckForInAppReview()
    {
        if (isFirstTimeReady)
            PromptUserForReview();
    }

    /// <summary>After a level-up. True if it asks.</summary>
    public static bool CheckForXpBasedPrompt() =>
        Statistics.XpLevel >= XP_LEVEL_TO_PROMPT && Statistics.XpLevel % XP_LEVEL_TO_PROMPT == 0 && PromptUserForReview();

    static bool PromptUserForReview()
    {
        isFirstTimeReady = false;
        if (!LinksManager.HasStorePage)
            return false;
        Engine.Settings.Delete(ASK_AGAIN);
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.ReviewGame,
                VendorName = "vendor_corgi",
                Title = LanguageManager.Get("review_us_confirm_title"),
                Message = LanguageManager.Get("review_us_confirm_msg"),
                ButtonText = LanguageManager.Get("btn_sure"),
                CancelText = LanguageManager.Get("btn_never"),
                YesCallBack = LinksManager.GoToTheStorePage,
                NoCallBack = static () =>
                {
                    Core.ShowFeedbackBad(":(");
                    Engine.Settings.SetInteger(ASK_AGAIN, 1);
                },
            }
        );
        return true;
    }

    [Reset]
    static void Clear() => isFirstTimeReady = false;
}
