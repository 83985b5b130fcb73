/*
 * Runs the drifting clouds and the reward icon on a headless host, where time moves only through
 * host.Run. The host is made for each test and disposed after it, since the clouds hang on the
 * shared Stage.Root.
 */
using static Rules.Enums;

namespace Game.Tests.Effects;

public sealed class EffectTests : IDisposable
{
    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Each_cloud_sets_off_once_in_a_round_and_never_while_it_is_still_in_the_air()
    {
        // Each cloud has its moment as a share of the round.
        UISpriteAnimation[] clouds = [new(), new(), new()];
        var sky = new CloudsFX(clouds, [0.1f, 0.5f, 0.8f]);
        Stage.Root.Add(
            new Node("sky", [.. clouds.Select(static cloud => new Node("cloud") { Active = false }.With(new Sprite(), cloud))]).With(sky)
        );
        // The start is at 0.6 of a round, and the figures fit a round of about ten seconds. After
        // 1.9 s it stands at 0.79 and nothing flies; at 0.81 the third cloud is off, at 1.12 the
        // first and at 1.52 the second. By 1.84 the third is due again but still in the air.
        sky.Begin(0.6f);
        (float Wait, string Flying)[] hours = [(1.9f, "---"), (0.2f, "--3"), (2.7f, "--3"), (0.4f, "1-3"), (4, "123"), (3.2f, "123")];
        foreach (var (wait, flying) in hours)
        {
            host.Run(wait);
            Assert.Equal(flying, string.Concat(clouds.Select(static (cloud, i) => cloud.Node.Active ? $"{i + 1}" : "-")));
        }
        clouds[2].Node.Active = false; // it has landed late, and its time has come meanwhile
        host.Run(0.1f);
        Assert.True(clouds[2].Node.Active);
    }

    /// <summary>
    /// Zero gems show no number but zero relics do, one candle shows none but two do, and the guild
    /// key changes its picture from 6 to 7.
    /// </summary>
    [Theory]
    [InlineData(Currency.Gold, 1_250_000, true, "1,250,000", "mini_coin_24")]
    [InlineData(Currency.GoldMillions, 3, true, "3,000,000", "mini_coin_24")]
    [InlineData(Currency.Gems, 0, false, "", "new_gem")]
    [InlineData(Currency.Relics, 0, false, "0", "relic_icon")]
    [InlineData(Currency.Candles, 1, false, "", "ascension_coin")]
    [InlineData(Currency.Candles, 2, false, "2", "ascension_coin")]
    [InlineData(Currency.GuildKey, 6, false, "6", "guild_key_2")]
    [InlineData(Currency.GuildKey, 7, false, "7", "transmitters_gold")]
    [InlineData(Currency.VIP, 5, false, "+5", "vip_icon")]
    [InlineData(WeaponType.Haladie, 5, false, "5", "white")] // the screen has given it its picture
    public void A_reward_shows_its_amount_the_way_of_its_kind(object kind, int amount, bool isMicro, string text, string picture)
    {
        var icon = Kit.Item();
        icon.isMicro = isMicro;
        // Fills the icon with another reward first, so that leftovers would show up.
        icon.UpdateMyVisuals(Currency.VIP, 3); // nothing of the last reward stays
        icon.ItemSprite!.Name = "white";
        icon.UpdateMyVisuals(kind, amount);
        // A hidden label counts as empty text, whatever it still holds.
        Assert.Equal((text, picture), (icon.AmountLabel!.Node.Active ? icon.AmountLabel.Text : "", icon.ItemSprite.Name));
    }
}
