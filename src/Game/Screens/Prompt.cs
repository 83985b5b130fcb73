namespace Game;

/// <summary>The modal question.</summary>
[StandIn("Modal prompt")]
public sealed class Prompt : Component
{
    public enum PromptType { None, Neutral, Error, Warning, ReLogin, Confirmation, ReviewGame }

    public sealed class Data
    {
        public string? Title, Message, IconName, ButtonText, CancelText, DenyYesText, VendorName;
        public PromptType PromptType;
        public Action? YesCallBack, NoCallBack;
    }

    static Ref<Prompt> instance;

    public static Prompt? Instance => instance.Value;

    public void ShowPrompt(Data data) => instance = this;

    /// <summary>Closes the open prompt, if there is one.</summary>
    public static void DestroySelf() => Instance?.Node.Destroy();

    /// <summary>A hidden button shows the raw error.</summary>
    public void RegisterDebugAccess(string debugMsg) { }
}
