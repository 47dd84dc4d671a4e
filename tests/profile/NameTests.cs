namespace Tests;

[Collection("game")]
public class NameTests
{
    [Fact]
    public void ANewNameIsFreeOnceAndShowsEverywhere()
    {
        using var game = new Game();
        game.Enter();
        int magic = UserService.Instance.resource.magic;
        TextInput Field() => game.Host.Find<TextInput>("codeField");

        game.Open("ChangeNameView");
        // Neither signs that others can't see nor more than sixteen wide.
        Field().Value = "夜の✂渡り鳥たちの旅";
        Assert.Equal("夜の渡り鳥たちの", Field().Value);
        foreach (var refused in new[] { "夜 鳥", "夜　鳥", "<b>夜" })
        {
            Field().Value = refused;
            game.Tap("submitButton");
            Assert.Equal("ChangeNameView", game.Shown);
            Assert.NotEqual("", game.Text("errorMessage"));
        }
        // Whoever refuses a name may say no price.
        game.Server.Trouble.Bodies["User.update_nickname"] = """{"code":2,"msg":"この名は使えません"}""";
        Field().Value = "渡り鳥";
        game.Tap("submitButton");
        Assert.Equal("この名は使えません", game.Text("errorMessage"));
        // Who says nothing of it has not said yes, and nobody pays a price that he hasn't seen.
        game.Server.Trouble.Bodies["User.update_nickname"] = "false";
        game.Tap("submitButton");
        Assert.Equal("ChangeNameView", game.Shown);
        game.Server.Trouble.Bodies.Clear();
        game.Tap("submitButton");
        Assert.Equal(("HomeView", "渡り鳥", magic), (game.Shown, game.Text("nameText"), UserService.Instance.resource.magic));

        game.Open("ChangeNameView");
        Field().Value = "夜鳥";
        game.Tap("submitButton");
        // The answer is lost; the player pays once, and hears of it.
        game.Server.Trouble.Next("_c=User.update_nickname", Server.Fault.Cut);
        game.Tap("confirmButton");
        Assert.Equal(("HomeView", "夜鳥", magic - 300), (game.Shown, game.Text("nameText"), UserService.Instance.resource.magic));
    }
}
