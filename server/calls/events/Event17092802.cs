namespace Server.Calls;

sealed record Poll(int Id, string Question, string Hero1, string Answer1, string Hero2, string Answer2, Good Gives);

/// <summary>In one week of the calendar a question is asked after the login, once a day until it is answered. The next round asks the next one.</summary>
sealed class Event17092802 : DatedEvent
{
    const int Week = 5, AnItem = 1;

    internal sealed class Ballot
    {
        public int Round { get; set; } = -1;
        public string Answer { get; set; } = "";
        public DateOnly Asked { get; set; }
    }

    bool IsOpen => Me.Calendar.Week == Week;
    int Round => Me.Calendar.Passed / Calendar.Weeks;
    Poll Now => World.Tables.Rows<Poll>("polls") is var all ? all[Round % all.Count] : throw new InvalidOperationException();

    Ballot Voting
    {
        get
        {
            var ballot = Me.Of<Ballot>();
            if (IsOpen && ballot.Round != Round) (ballot.Round, ballot.Answer) = (Round, "");
            return ballot;
        }
    }

    internal bool Asks => IsOpen && World.Greets.HasFlag(Greetings.Gifts) && !Tutorial.IsBeginning(Me) && Voting is { Answer: "" } ballot && ballot.Asked != Clock.Today;
    internal override object AtHome => new { eventVote = Asks ? int.Parse(nameof(Event17092802)[5..]) : 0 };

    public new object GetVoteData()
    {
        Voting.Asked = Clock.Today;
        var gift = Now.Gives;
        int Hero(string name) => World.Heroes.Values.First(hero => hero.Name == name).Id;
        return new
        {
            eventId = int.Parse(nameof(Event17092802)[5..]), voteId = Now.Id, voteStatus = IsOpen ? 0 : 1, answerId = Voting.Answer, Now.Question, Now.Answer1, Now.Answer2,
            image1Id = Hero(Now.Hero1), image2Id = Hero(Now.Hero2), emotion1Id = "normal", emotion2Id = "normal",
            prizeType = AnItem, itemId = gift.Id, itemName = gift.Name(World), itemQuantity = $"{gift.Count}",
        };
    }

    public object CheckVote(int vote) => new { };

    public object Vote(int vote, string answer)
    {
        if (!IsOpen || vote != Now.Id || Voting.Answer != "" || answer is not ("answer1" or "answer2")) return new { popupStatus = 0 };
        Voting.Answer = answer;
        Me.Receive(Now.Gives);
        var gift = Now.Gives;
        return new { popupStatus = 1, title = "投票しました", prizeType = AnItem, itemId = gift.Id, itemName = gift.Name(World),
            description = $"「{(answer == "answer1" ? Now.Answer1 : Now.Answer2)}」に一票。\n{(answer == "answer1" ? Now.Hero1 : Now.Hero2)}が喜んでいます。", twitter = $"{Now.Question} 私は「{(answer == "answer1" ? Now.Answer1 : Now.Answer2)}」です。" };
    }
}
