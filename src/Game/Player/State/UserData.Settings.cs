using System.Text.Json.Nodes;
using Game.Account;
using Stored = Engine.Settings;

namespace Game;

public static partial class UserData
{
    /// <summary>The player's settings travel with the account. Each change stands in the record at once and goes out by itself.</summary>
    public static class Settings
    {
        const string CHAT_MUTE_GLOBAL = "ChatMuteGlobal",
            CHAT_MUTE_GUILD = "ChatMuteGuild",
            CHAT_MUTE_DM = "ChatMuteDM",
            MUSIC_VOL = "MusicVolume",
            MUSIC = "Music",
            SFX_VOL = "SfxVolume",
            SFX = "Sfx",
            ADVANCED_AUTO_PROMOTE = "AdvancedAutoPromote",
            BATTLE_SPEED = "BattleSpeed",
            NOTIFICATIONS_SAVE = "NotificationsSave",
            LANGUAGE = "Language",
            MUTE_LIST = "MuteList",
            GUILD_SUPER_ATTACK = "GuildSuperAttack",
            GUILD_SUPER_ATTACK_SOLO = "GuildSuperAttackSolo";

        const int AllNotifications = 7;

        /// <summary>Cached, because every sound checks the mute settings.</summary>
        static SettingsRecord? read;

        static SettingsRecord Values => read ??= Read(SettingsRecord.Key);

        [OnRecord(UserDataType.SettingsData), Reset]
        public static void Clear() => read = null;

        static int? Number(string key) => Values.GetValueOrDefault(key) is { } value ? Core.TryParseInt(value) : null;

        static void Change<T>(string key, T old, T value, JsonNode? stored)
        {
            if (!EqualityComparer<T>.Default.Equals(old, value))
                ChangeValue(key, stored);
        }

        public static void ChangeValue(string key, JsonNode? value)
        {
            Write(key, value);
            SaveSettingsData();
        }

        static void Write(string key, JsonNode? value)
        {
            UserData.Change(SettingsRecord.Key, all => all[key] = value);
            read = null;
        }

        /// <summary>Sends them. While the settings are open they wait for more changes, unless forced.</summary>
        /// <param name="mutedPlayer">Who was muted, if this is why.</param>
        public static void SaveSettingsData(bool force = false, string? mutedPlayer = null)
        {
            if (!force && UI_SettingsPopup.Instance is not null)
            {
                unsent.Add(UserDataType.SettingsData);
                return;
            }
            unsent.Clear();
            PlayFabManager.SaveSettings(SettingsRecord.Key.Write(Values).ToJsonString(), mutedPlayer);
        }

        static readonly Batch<UserDataType> unsent = new(static _ => SaveSettingsData(force: true));

        public static void SendChanges() => unsent.Flush();

        // ---------- sound ----------

        /// <summary>Percent; null when the player never changed it.</summary>
        public static int? MusicVolume
        {
            get => Number(MUSIC_VOL);
            set => Change(MUSIC_VOL, MusicVolume, value, value);
        }
        public static int? SfxVolume
        {
            get => Number(SFX_VOL);
            set => Change(SFX_VOL, SfxVolume, value, value);
        }
        public static bool? Music
        {
            get => Values.Switch(MUSIC);
            set => Change(MUSIC, Music, value, value);
        }
        public static bool? Sfx
        {
            get => Values.Switch(SFX);
            set => Change(SFX, Sfx, value, value);
        }

        // ---------- chat ----------

        public static bool ChatFilterBadWords
        {
            get => Values.Switch(SettingsRecord.BadWordFilter) ?? true;
            set => Change(SettingsRecord.BadWordFilter, ChatFilterBadWords, value, value);
        }
        public static bool ChatMuteGlobal
        {
            get => Values.Switch(CHAT_MUTE_GLOBAL) ?? false;
            set => Change(CHAT_MUTE_GLOBAL, ChatMuteGlobal, value, value);
        }
        public static bool ChatMuteGuild
        {
            get => Values.Switch(CHAT_MUTE_GUILD) ?? false;
            set => Change(CHAT_MUTE_GUILD, ChatMuteGuild, value, value);
        }
        public static bool ChatMuteDM
        {
            get => Values.Switch(CHAT_MUTE_DM) ?? false;
            set => Change(CHAT_MUTE_DM, ChatMuteDM, value, value);
        }

        public static List<string> GetMuteList() =>
            Values.GetValueOrDefault(MUTE_LIST) is JsonArray list ? [.. list.Select(static id => id?.ToString() ?? "")] : [];

        public static void AddUserToMuteList(string playfabId)
        {
            var muted = GetMuteList();
            if (muted.Contains(playfabId))
                return;
            Write(MUTE_LIST, new JsonArray([.. muted.Append(playfabId).Select(static id => JsonValue.Create(id))]));
            SaveSettingsData(true, playfabId);
        }

        // ---------- play ----------

        /// <summary>The account level from which gear can be put on by the advanced rules.</summary>
        public static int ADVANCED_AUTO_EQUIP_XP_LOCK => CloudStats.GetValue(CloudStats.StatType.AutoEquipXpLock);

        /// <summary>What was chosen below that level takes effect when it is reached.</summary>
        public static bool AdvancedAutoEquip
        {
            get => Statistics.XpLevel >= ADVANCED_AUTO_EQUIP_XP_LOCK && Values.Switch(SettingsRecord.AdvancedAutoEquip) == true;
            set => Change(SettingsRecord.AdvancedAutoEquip, AdvancedAutoEquip, value, value);
        }

        public static bool AdvancedAutoPromote
        {
            get => Values.Switch(ADVANCED_AUTO_PROMOTE) ?? true;
            set => Change(ADVANCED_AUTO_PROMOTE, AdvancedAutoPromote, value, value);
        }
        public static int BattleSpeed
        {
            get => Number(BATTLE_SPEED) ?? 0;
            set => Change(BATTLE_SPEED, BattleSpeed, value, value);
        }

        /// <summary>One bit for each kind. Storing them for the first time counts as a choice, whatever they are.</summary>
        public static int NotificationsSaveRaw
        {
            get => Number(NOTIFICATIONS_SAVE) ?? AllNotifications;
            set => Change(NOTIFICATIONS_SAVE, Number(NOTIFICATIONS_SAVE), value, value);
        }
        public static bool IsNotificationRegistered => Values.ContainsKey(NOTIFICATIONS_SAVE);
        public static bool IsNotificationOn => IsNotificationRegistered && NotificationsSaveRaw != 0;

        public static LanguageManager.Locations GetLanguage() =>
            Core.TryParseEnum(LanguageManager.Locations.None, Values.GetValueOrDefault(LANGUAGE));

        /// <summary>Goes out at once: the game relaunches in the new language.</summary>
        public static void ChangeLanguage(LanguageManager.Locations language)
        {
            Write(LANGUAGE, language.ToString());
            SaveSettingsData(true);
        }

        // ---------- only on this device ----------

        public static bool GuildSuperAttackOn
        {
            get => Stored.GetInteger(GUILD_SUPER_ATTACK) == 1;
            set => Stored.SetInteger(GUILD_SUPER_ATTACK, Core.BoolToInt(value));
        }
        public static bool GuildSuperAttackOnSolo
        {
            get => Stored.GetInteger(GUILD_SUPER_ATTACK_SOLO) == 1;
            set => Stored.SetInteger(GUILD_SUPER_ATTACK_SOLO, Core.BoolToInt(value));
        }
    }
}
