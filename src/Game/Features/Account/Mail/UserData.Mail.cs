using System.Text.Json.Nodes;
using Game.Lobby;
using Game.Mail;

namespace Game;

public static partial class UserData
{
    /// <summary>The inbox. It is read from the record once a session, and kept current here.</summary>
    public static class Mail
    {
        static readonly Batch<(int Id, bool IsDeleted)> pending = new(static actions =>
            PlayFabManager.MailAction(IdsOf(actions, deleted: false), IdsOf(actions, deleted: true))
        );

        /// <summary>Mail that came while the screen was open. Rows must not move under the player's finger.</summary>
        static readonly List<MailData> heldBack = [];

        static List<MailData>? inbox;

        public static IReadOnlyList<MailData> Inbox => IsLoaded ? inbox ??= GetInbox() : [];

        public static bool HasUncollected => Inbox.Any(static mail => !mail.IsCollected);

        static int MAX_TO_SUBMIT => Math.Max(1, TuningDB.Table.Switches.MailBatch);

        static List<MailData> GetInbox() => [.. Read(MailRecord.Key).Select(static mail => new MailData(mail)).Reverse()];

        static int[] IdsOf(List<(int Id, bool IsDeleted)> actions, bool deleted) =>
            [.. actions.Where(action => action.IsDeleted == deleted).Select(static action => action.Id)];

        [OnAnswerKey(MailCall.NewMail)]
        static void Receive(JsonNode? value, ServerAnswer answer)
        {
            foreach (var mail in MailRecord.Key.Read(value as JsonArray ?? [value?.DeepClone()]))
                AddToInbox(new MailData(mail));
        }

        /// <summary>Mail that comes during the login is in the record.</summary>
        public static void AddToInbox(MailData mail)
        {
            if (!IsLoaded || mail.Id < 1 || Inbox.Any(known => known.Id == mail.Id))
                return;
            if (StateManager.ScreenState == ScreenState.Mail)
                heldBack.Add(mail);
            else
            {
                inbox!.Add(mail);
                UI_MainScreen.Instance?.ReloadAllNotis();
            }
        }

        [LobbyVisit]
        static void OnLobby(bool on)
        {
            if (!on)
                return;
            pending.Flush();
            var arrived = heldBack.ToArray();
            heldBack.Clear();
            foreach (var mail in arrived)
                AddToInbox(mail);
        }

        /// <summary>Pays a mail's rewards, or marks one without any as read. False if that has happened already.</summary>
        public static bool Collect(MailData mail)
        {
            if (mail.IsCollected)
                return false;
            mail.FakeCollectMe();
            // Before the rewards: they may set off a call that needs them, such as a level-up.
            pending.Add((mail.Id, false));
            MivvoHelper.ClaimRewards(mail.Rewards);
            // A fighter exists only once the backend has answered.
            CheckForCollectionSubmissions(mail.Rewards.Any(static reward => reward.Kind is HeroName));
            return true;
        }

        /// <summary>Only collected mail can be deleted.</summary>
        public static void DeleteMail(MailData mail)
        {
            if (mail.IsCollected && inbox?.Remove(mail) == true)
                pending.Add((mail.Id, true));
        }

        public static void CheckForCollectionSubmissions(bool isForce)
        {
            if (isForce || !HasUncollected || pending.Items.Count >= MAX_TO_SUBMIT)
                pending.Flush();
        }

        [Reset]
        public static void Clear()
        {
            inbox = null;
            heldBack.Clear();
        }
    }
}
