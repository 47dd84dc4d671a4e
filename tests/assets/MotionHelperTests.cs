#nullable disable
using Tarnesk;
using Tarnesk.Battle;
using Tarnesk.Queries;

namespace Tests;

[Collection("game")]
public sealed class MotionHelperTests : IDisposable
{
    const long Hero = 10114002, Other = 10122002;

    readonly HeadlessHost host = new();

    public MotionHelperTests()
    {
        var place = new SceneObject("Master");
        place.Add(new MasterService());
        place.MoveTo(null);
        foreach (var (card, job, rank, gender, frames) in new[] { (0, 0, 0, 0, 1), (0, 101, 1, 2, 2), (0, 101, 2, 2, 3), (10114002, 101, 1, 2, 4) })
            MasterService.Instance.Get<JobAnimations>().Insert(Row($$"""{"card_id":{{card}},"job_id":{{job}},"job_rank":{{rank}},"gender":{{gender}},"animation_name":"idle","frames":{{frames}},"loop":1}"""));
        foreach (var (side, layer, frame, order) in new[] { (0, "weapon01", 1, 5), (1, "weapon01", 1, 9), (0, "left", 3, 2) })
            MasterService.Instance.Get<JobEquipmentLayers>().Insert(Row(
                $$"""{"card_id":0,"job_id":101,"job_rank":1,"job_type":1,"gender":2,"side":{{side}},"animation_name":"idle","layer":"{{layer}}","frame":{{frame}},"order":{{order}}}"""));
    }

    static JsonDictionary Row(string json) => Json.Deserialize(json).dictionary;

    [Theory]
    [InlineData(Hero, 101, 1, 4)]
    [InlineData(Hero, 101, 2, 3)]
    [InlineData(Other, 101, 1, 2)]
    [InlineData(Other, 101, 3, 2)]
    [InlineData(Other, 105, 1, 1)]
    public void AMotionIsTakenFromTheNearestRow(long card, long job, long rank, int frames) => Assert.Equal(frames, MotionHelper.GetMotionData(card, job, rank, 2, "idle").frames);

    [Fact]
    public void EachSideDrawsItsOwnLayers()
    {
        string Layers(string side) => string.Join(' ', MotionHelper.GetDefaultLayers(Other, 101, 1, 1, 2, side).Select(row => $"{row.layer}:{MotionHelper.GetOrder(row, side)}"));
        Assert.Equal("weapon01:9 left:2", Layers("right"));
        Assert.Equal("weapon01:-5 left:-2", Layers("left"));

        var rows = MotionHelper.GetLayers(Other, 101, 1, 1, 2, "right", "idle");
        Assert.Equal(new() { [11] = 9 }, MotionHelper.GetLayerOrders(rows, "weapon01", "right", 10));
        Assert.Equal(new() { [1] = -5 }, MotionHelper.GetLayerOrders(rows, "weapon01", "left", 0));
    }

    [Fact]
    public void SheetsAreNamedByFolderMotionAndLayer()
    {
        Assert.Equal("10114002_1/ally/idle", MotionHelper.GetMotionImageName(Hero, 1, 2, "right", "idle_action"));
        Assert.Equal("10114002_4/enemy/backjump", MotionHelper.GetMotionImageName(Hero, 3, 2, "left", "backjump_in"));
        Assert.Equal("30111001/enemy/a_weapon01", MotionHelper.GetMotionImageName(MotionHelper.GetDir(30111001, 1, 1, "left"), "a", "weapon01"));
        Assert.Equal("10110000_11_f_110201/ally", MotionHelper.GetWeaponDir(Hero, 101, 1, 1, 2, "110201", "right", "weapon01"));
        Assert.Equal("10110000_11_f_110501/ally", MotionHelper.GetWeaponDir(Hero, 101, 1, 1, 2, "110503", "right", "weapon01"));
    }

    public void Dispose() => host.Dispose();
}
