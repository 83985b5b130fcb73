namespace Backend;

static class DailyGrants
{
    [NewDay]
    static void Renew(Player player, NewDay day) => player.Records.Set(GrantBook.Key, []);
}
