namespace Game;

/// <summary>
/// On a static method that pays a kind of reward that belongs to one feature, a local prize or a record with a model of its own:
/// <c>[Pays(LocalPrize.BingoPoint)] static void PayPoints(Reward reward)</c>. The backend has a mark of the same name.
/// </summary>
public sealed class PaysAttribute(object kind) : AnnouncementAttribute
{
    public object Kind { get; } = kind;
}

/// <summary>Pays rewards of any kind to the player at once. The matching call to the backend is the caller's business.</summary>
public static class MivvoRewards
{
    static readonly Lazy<Dictionary<object, Action<Reward>>> payers = new(() =>
        Announced.Find<PaysAttribute, Action<Reward>>().ToDictionary(found => found.Mark.Kind, found => found.Call)
    );

    extension(MivvoHelper)
    {
        /// <param name="dType">A member of the enumeration that says where the reward goes.</param>
        /// <param name="index">The key inside a record; -1 for the record's own number.</param>
        public static void ClaimAnyReward(object? dType, int amount, int index = -1)
        {
            switch (dType)
            {
                case not null when payers.Value.TryGetValue(dType, out var pay):
                    pay(Reward.Of(dType, amount, index));
                    break;
                case Currency currency:
                    Inventory.AddToCurrency(currency, amount);
                    break;
                case StatisticsType statistic:
                    Statistics.AddToStatisticsLocally(statistic, amount);
                    break;
                case UserDataType record when index < 0:
                    UserData.AddValueLocally(record, amount);
                    break;
                case UserDataType record:
                    UserData.AddDictValueLocally(record, index, amount);
                    break;
                case HeroName hero:
                    Inventory.LocalGrants.Add(hero);
                    break;
                default:
                    Core.LogError("Nobody knows how to pay {0} ({1}).", dType, dType?.GetType().Name);
                    break;
            }
        }

        public static void ClaimAnyReward(Reward item) => MivvoHelper.ClaimAnyReward(item.Kind, item.Amount, item.Index);

        public static void ClaimRewards(params IEnumerable<Reward> rewards)
        {
            foreach (var reward in rewards)
                MivvoHelper.ClaimAnyReward(reward);
        }

        public static bool IsDragonShard(object? kind) =>
            kind is Currency.ShardsArtifactBlue or Currency.ShardsArtifactPurple or Currency.ShardsArtifactUltra;

        /// <summary>How many units one use of a reward consumes.</summary>
        public static int GetShardCost(object dType) =>
            (Currency)Convert.ToInt32(dType) switch
            {
                Currency.HeroCard or Currency.CurrencyBox => 1,
                var currency => Inventory.GetShardCost(currency),
            };
    }
}
