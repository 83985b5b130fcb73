using Game.Account;

namespace Game;

/// <summary>Small helpers for sprites, bars and toasts.</summary>
public static class MivvoWidgets
{
    extension(MivvoHelper)
    {
        public static void ShowUnlocksAtWarning(int lvl) => Core.ShowFeedbackBad(LanguageManager.Get("unlocks_at_level", lvl.ToString()));

        /// <summary>Shows another picture of the sprite's atlas in its own size, when there is one of this name.</summary>
        public static bool TrySpriteChange(Sprite? sprite, string? spriteName)
        {
            if (sprite is null || string.IsNullOrEmpty(spriteName) || !Pictures.Exists(sprite.Atlas, spriteName))
                return false;
            sprite.Name = spriteName;
            sprite.UsePictureSize();
            return true;
        }

        /// <param name="force">Also when the sprite has a picture.</param>
        public static void ReplaceForRandomSprite(Sprite sprite, bool force)
        {
            if (!force && Pictures.Exists(sprite.Atlas, sprite.Name))
                return;
            var all = Pictures.StartingWith(sprite.Atlas, "");
            if (all.Length > 0)
                MivvoHelper.TrySpriteChange(sprite, all[Random.Shared.Next(all.Length)].Name);
        }

        /// <summary>A bar that is hidden at nothing and full at the requirement, with its numbers.</summary>
        /// <param name="color">Six digits for the slash and the requirement, or nothing.</param>
        public static void UpdateBar(
            Widget bar,
            int barWidth,
            int current,
            int req,
            IEnumerable<Label>? barLabels = null,
            string? color = null
        )
        {
            if (current > 0)
                bar.Width = (int)(barWidth * Math.Min(1, (float)current / req));
            bar.Node.Active = current > 0;
            Core.SetText(barLabels, $"{current}{(string.IsNullOrEmpty(color) ? "" : $"[{color}]")}/{req}");
        }

        /// <summary>A move that rejects NaN and infinite positions, which would spread through the whole tree.</summary>
        public static Tween? DOLocalMoveYSafe(Node? t, float endY, float duration)
        {
            if (t is null)
                return null;
            if (FloatUtil.IsFinite(t.Position) && FloatUtil.IsFinite(endY) && FloatUtil.IsFinite(duration))
                return t.MoveYTo(endY, duration);
            Core.LogAlways(LogKind.Error, $"{t} cannot move from {t.Position} to y {endY} in {duration} s.");
            return null;
        }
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
