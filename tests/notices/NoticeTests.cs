using Tarnek.Models;

namespace Tests.House;

[Collection("game")]
public class NoticeTests
{
    [Theory]
    [InlineData("""{"user_name":"旅人","card_name":"牡丹","card_rarity":"5"}""", "<color=yellow>旅人</color>", "<color=red>牡丹</color>")]
    [InlineData("""{"card_name":"源蔵","card_rarity":"4"}""", "<color=yellow>Vostrani</color>", "<color=yellow>源蔵</color>")]
    [InlineData("""{"card_name":"結"}""", "Vostrani", "<color=white>結</color>")]
    [InlineData("""{"user_name":"<size=90>","card_name":"結"}""", "<color=yellow>＜size=90></color>", "結")]
    public void ALineNamesPlayerAndHero(string draw, string player, string hero)
    {
        var line = NoticeManager.BuildNoticeString(new(Json.Deserialize(draw).dictionary));
        Assert.Contains(player, line);
        Assert.Contains(hero, line);
    }

    [Theory]
    [InlineData("BattleView")]
    [InlineData("GachaAnimationView")]
    public void LinesComeOneAfterAnotherAndWaitOutBattlesAndSummons(string view)
    {
        using var server = new CannedServer(request => request.Contains("get_card_message")
            ? """{"status_code":200,"body":{"unline_message":"二時間","card_message":[{"id":"9","card_name":"後","create_time":"2020-01-01 12:00:05"},{"id":"8","card_name":"先","create_time":"2020-01-01 12:00:01"}]}}"""
            : """{"status_code":200,"body":{}}""");
        using var client = new Client(server);
        UserService.Instance.UpdateUser(Json.Deserialize("""{"status":{"nickname":"a","deck_max":3,"deck_cost_max":9,"exp":5,"level":2,"start_exp":1,"next_exp":8,"tutorial_stage":0,"is_event_quest":0,"request_at":"now","heart_rate":0}}""").dictionary);
        var place = new SceneObject("NoticePush") { Size = World.Size };
        var manager = place.Add<NoticeManager>();
        place.MoveTo(null);
        client.Host.Run(3);
        Assert.Null(client.World.Find("NoticeContainer"));

        ViewService.Instance.CurrentView = "HomeView";
        string? Line() => client.World.Find("line")?.Get<Text>()!.Value;
        client.Until(() => Line() != null);
        Assert.Equal("二時間", manager.UnlineMsg);
        Assert.Contains("先", Line());
        ViewService.Instance.CurrentView = view;
        client.Until(() => client.World.Find("NoticeContainer") == null);
        ViewService.Instance.CurrentView = "HomeView";
        client.Until(() => Line()?.Contains("後") == true);
    }
}
