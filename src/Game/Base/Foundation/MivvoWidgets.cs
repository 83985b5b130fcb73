namespace Game;

/// <summary>Small helpers for sprites, bars and toasts.</summary>
public static class MivvoWidgets
{
    extension(MivvoHelper)
    {
        public static void ShowUnlocksAtWarning(int lvl) => Core.ShowFeedbackBad(LanguageManager.Get("unlocks_at_level", lvl.ToString()));
    }

    extension(Core)
    {
        public static void ShowFeedback(string msg) => BufferManager.Instance?.ShowFeedback(msg, UI_FeedbackWidget.Type.Norm);

        public static void ShowFeedbackGood(string msg) => BufferManager.Instance?.ShowFeedback(msg, UI_FeedbackWidget.Type.Green);

        public static void ShowFeedbackBad(string msg) => BufferManager.Instance?.ShowFeedback(msg, UI_FeedbackWidget.Type.Red);

        /// <summary>Refuses an action: plays the deny sound and shows the reason.</summary>
        public static void Refuse(string why)
        {
            SoundManager.Deny();
            Core.ShowFeedbackBad(why);
        }
    }
}
