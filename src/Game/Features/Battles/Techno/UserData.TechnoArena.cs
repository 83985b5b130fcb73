using System.Text.Json.Nodes;
using Game.Ascension;
using Game.LiveEvents;
using Game.Profiles;
using Game.Progression;
using static Game.UserData.CollectionData;

namespace Game;

public static partial class UserData
{
    static TechnoArena? myTechnoArena;

    public static TechnoArena MyTechnoArena => myTechnoArena ??= new();

    /// <summary>The player's week in the techno arena. It pays and changes at once; the backend decides fights, health and opponents.</summary>
    public sealed class TechnoArena
    {
        static readonly Batch<int> topBarClaims = new(static claims => PlayFabManager.TechnoCollectTopBar(claims.Count)) { Delay = 3 },
            milestoneClaims = new(PlayFabManager.CollectTechnoMilestones) { Delay = 3 };

        /// <summary>An answer has brought the next opponent.</summary>
        public static readonly Signal Changed = new();

        List<HeroData>? squad;

        internal TechnoArena() => LoadMatches(ContainsData(UserDataType.TechnoMatches) ? GetStringValue(UserDataType.TechnoMatches) : null);

        public TechnoRules Rules { get; } = new(TuningDB.Table);
        public TechnoRecord Record { get; private set; } = Read(TechnoRecord.Key);
        public FriendProfile? CurrentMatch { get; private set; }

        /// <summary>The switch for auto battle. It lasts until the game is closed.</summary>
        public bool auto { get; set; }

        /// <summary>Copies of the registered fighters, at the levels at which they entered.</summary>
        public IReadOnlyList<HeroData> AllHeroes =>
            squad ??= [
                .. Record
                    .heroIndexes.Zip(Record.heroLevels, Record.heroRanks)
                    .Select((hero, i) => new HeroData(hero.First, hero.Second, hero.Third, Record.heroAscensions.ElementAtOrDefault(i))),
            ];

        static int Week => UserData.LoginWeek;
        static int Day => UserData.LastLoginDay;
        static int LastCollection => Statistics.GetValue(MivvoStats.TechnoLastCollection);

        public static bool IsWaiting => PlayFabController.IsAnyQueued([PlayFabCalls.TECHNO_ARENA_ACTION, PlayFabCalls.BATTLE_TECHNO_AUTO]);

        public bool IsRegistered => Record.currentRun is not null;
        public bool IsCooldown => Record.weekId != Week;
        public bool IsReadyToCollect => !IsCooldown && Record.IsRunOver(Rules);
        public int? NextDivUnlock => Record.NextDivUnlock(Rules);
        public int TotalEventTrophies => Record.TotalEventTrophies(Rules);
        public bool IsXpUnlocked => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.TechnoArena);
        public bool IsAutoDisabled => Statistics.XpLevel < Rules.XP_AUTO_LOCK;
        public bool IsAutoOn => auto && !IsAutoDisabled;
        public bool IsActive => Record.IsActive(Rules, Day, LastCollection);
        public bool IsSeasonFinaleReady => Record.IsSeasonFinaleReady(Rules, Week, LastCollection);
        public bool IsDailyGiftReady => !IsCooldown && Record.gift < Day;
        public bool IsTopBarMilestoneReady => Record.TopBarWaiting(Rules).Count > 0;
        public bool IsAnyNotiOn =>
            IsXpUnlocked && (IsReadyToCollect || IsDailyGiftReady || IsTopBarMilestoneReady || IsMilestoneReady || IsSeasonFinaleReady);

        public bool IsMilestoneReady =>
            Rules.Milestones.Where(static (step, i) => !IsMilestoneClaimed(i) && Inventory.TechnoCoins >= step.Needs).Any();

        public static bool IsMilestoneClaimed(int index) => IsCollected(CollectionType.TechnoMilestone, index);

        public ColorType[] GetFactions(int run) => TechnoRules.GetFactions(Record.weekId, run);

        public float GetMyHpPercentage(HeroData hero) => Record.GetMyHpPercentage(hero.HeroIndex);

        /// <summary>Those of the last fight who still stand, on their slots. Before the first fight, the first six.</summary>
        public BattleTeam GetCurrentTeam()
        {
            var formation = Record.savedFormation.Count > 0 ? Record.savedFormation : Record.heroIndexes.Take(TechnoRules.FightersInBattle);
            var team = new BattleTeam();
            foreach (var (slot, kind) in formation.Index())
                if (AllHeroes.FirstOrDefault(hero => hero.HeroIndex == kind) is { } hero && GetMyHpPercentage(hero) > 0)
                    team.Team[slot] = hero;
            return team;
        }

        // ---------- runs ----------

        /// <summary>Takes a ticket, or its price in gems when there is none.</summary>
        public void RegisterTeamLocally(IReadOnlyList<HeroData> heroes, int run)
        {
            if (Inventory.TechnoTickets > 0)
                Inventory.ChargeCurrency(Currency.TechnoTickets, 1);
            else
                Inventory.ChargeCurrency(Currency.Gems, Rules.TICKET_PRICE);
            Record.Register(
                Rules,
                run,
                [
                    .. heroes.Select(static hero =>
                        (hero.InstanceID!, hero.Name, hero.Progress.Standing with { Level = hero.GetAutoLevel(Inventory.HeroAutoLevelUp) })
                    ),
                ]
            );
            squad = null;
            Save();
            PlayFabManager.TechnoArena_RegisterTeam(Record.teamCache, run);
        }

        /// <summary>Notes the fight, and asks for the next opponent.</summary>
        public void SaveBattleResult(bool isVictorious)
        {
            if (CurrentMatch is not { } beaten)
                return;
            Record.fights.Add(isVictorious ? beaten.StatValue : -beaten.StatValue);
            CurrentMatch = null;
            PlayFabManager.TechnoArena_Fetch();
        }

        /// <summary>Ends a finished run and pays it.</summary>
        public List<Reward> FinalizeRun()
        {
            if (!IsReadyToCollect)
                return [];
            var rewards = Record.FinalizeRun(
                Rules,
                static (counter, value) => Statistics.SetValueLocally(counter, Math.Max(Statistics.GetValue(counter), value))
            );
            MivvoHelper.ClaimRewards(rewards);
            Statistics.SetValueLocally(StatisticsType.TechnoPoints, TotalEventTrophies);
            (squad, CurrentMatch) = (null, null);
            SaveValueLocally(UserDataType.TechnoMatches, "[]");
            Save();
            PlayFabManager.TechnoArena_FinalizeRun();
            return rewards;
        }

        // ---------- rewards ----------

        public bool CollectDailyGiftLocally()
        {
            if (!IsDailyGiftReady || MivvoHelper.CheckForDailyReset())
                return false;
            Record.gift = Day;
            MivvoHelper.ClaimRewards([Rules.DailyGift]);
            Save();
            PlayFabManager.TechnoArena_CollectDailyGift();
            return true;
        }

        public bool CollectTopBar()
        {
            if (Record.TopBarWaiting(Rules) is not [var prize, ..])
                return false;
            topBarClaims.Add(Record.topbar++);
            MivvoHelper.ClaimRewards([prize]);
            Save();
            if (Record.TopBarWaiting(Rules).Count == 0)
                topBarClaims.Flush();
            return true;
        }

        /// <returns>It was the last one: the highest requirement is spent, and the track starts over.</returns>
        public bool CollectMilestone(int index)
        {
            var track = Rules.Milestones;
            milestoneClaims.Add(index);
            MivvoHelper.ClaimRewards([track[index].Reward]);
            AddCollectionLocally(CollectionType.TechnoMilestone, index);
            if (GetCollections(CollectionType.TechnoMilestone).Count < track.Count)
                return false;
            ClearCollectionLocally(CollectionType.TechnoMilestone);
            Inventory.ChargeCurrency(Currency.TechnoCoins, track[^1].Needs);
            return true;
        }

        public bool CollectFinale()
        {
            if (!IsSeasonFinaleReady || MivvoHelper.CheckForDailyReset())
                return false;
            Statistics.SetValueLocally(MivvoStats.TechnoLastCollection, Record.weekId);
            MivvoHelper.ClaimRewards(Rules.FinaleRewards(Rules.FinaleTier(TotalEventTrophies)));
            PlayFabManager.TechnoArena_CollectFinale();
            return true;
        }

        public void OnBundleBought()
        {
            Record.RaiseBundle();
            Save();
        }

        /// <summary>Pays the Herodome. Its fighter comes with the answer.</summary>
        public void SummonHero(HeroData food)
        {
            PlayFabManager.TechnoArena_SummonHero(food.InstanceID!);
            Inventory.ChargeCurrency(Currency.TechnoCrystal, Rules.HERO_CRYSTAL_COST);
            Promotions.Consume([food]);
        }

        void Save() => SaveValueLocally(UserDataType.TechnoArena, TechnoRecord.Key.Write(Record).ToJsonString());

        // ---------- answers ----------

        /// <summary>Takes the backend's record, but keeps what the player has claimed while the answer was on its way.</summary>
        [OnAnswerKey(TechnoFetchCall.State)]
        static void OverwriteMe(JsonNode? value, ServerAnswer answer)
        {
            var (model, old) = (MyTechnoArena, MyTechnoArena.Record);
            SaveValueLocally(UserDataType.TechnoArena, value?.ToString() ?? "");
            var record = model.Record = Read(TechnoRecord.Key);
            if (record.weekId == old.weekId)
                (record.topbar, record.gift) = (Math.Max(record.topbar, old.topbar), Math.Max(record.gift, old.gift));
            if (!record.heroIndexes.SequenceEqual(old.heroIndexes) || !record.heroLevels.SequenceEqual(old.heroLevels))
                model.squad = null;
            model.Save();
        }

        [OnAnswerKey(TechnoFetchCall.Matches)]
        static void ReceiveMatches(JsonNode? value, ServerAnswer answer)
        {
            SaveValueLocally(UserDataType.TechnoMatches, value?.ToString() ?? "[]");
            MyTechnoArena.LoadMatches(value?.ToString());
            Changed.Raise();
        }

        void LoadMatches(string? text)
        {
            try
            {
                CurrentMatch = (JsonNode.Parse(text ?? "[]") as JsonArray ?? [])
                    .Select(static profile => new FriendProfile(profile))
                    .MaxBy(static profile => profile.ArenaPoints);
            }
            catch (System.Text.Json.JsonException)
            {
                Core.LogWarning("The techno arena's opponent cannot be read.");
            }
        }

        [OnAnswerKey(TechnoFetchCall.Hps)]
        static void LoadNewHps(JsonNode? value, ServerAnswer answer) => MyTechnoArena.Record.hps = LoadList(value);

        [OnAnswerKey(TechnoFetchCall.HpMaxs)]
        static void LoadNewHpMaxs(JsonNode? value, ServerAnswer answer) => MyTechnoArena.Record.hpMaxs = LoadList(value);

        [OnAnswerKey(TechnoAutoCall.CoinsAdded)]
        static void ReceiveCoins(JsonNode? value, ServerAnswer answer) =>
            MivvoHelper.ClaimRewards([new(Currency.TechnoCoins, Math.Max(0, Core.TryParseInt(value, true)))]);

        [OnAnswerKey(HerodomeCall.Hero)]
        static void ReceiveRecruit(JsonNode? value, ServerAnswer answer)
        {
            var hero = Core.TryParseInt(value, true);
            MyTechnoArena.Record.Recruit(TitleEventsData.TechnoHeroes, hero);
            MyTechnoArena.Save();
            Screens.Find<Techno.UI_TechnoArena_Herodome>()?.LoadHeroSummon(hero);
        }

        [Reset, OnRecord(UserDataType.TechnoArena)]
        static void UnloadData() => myTechnoArena = null;
    }
}
