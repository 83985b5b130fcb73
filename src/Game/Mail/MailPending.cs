namespace Game.Mail;

/// <summary>Hooks that other parts of the game still lack for this feature. Remove each line with the work, then the file.</summary>
[StandIn("mail: open and closed mailbox, mail_empty, a Batch for claims, rewards other than currencies")]
static class MailPending;
