namespace Tarnesk;

// The first login of a day in an event's week opens the page that bears its number.

public class Event16072701LoginBonusView : LoginBonusSpecialBaseView;
public class Event16090101LoginBonusView : LoginBonusSpecialBaseView;
public class Event16092901LoginBonusView : LoginBonusSpecialBaseView;
public class Event16101301LoginBonusView : LoginBonusSpecialBaseView { protected override int LineIconCount => 7; }
public class Event16111701LoginBonusView : LoginBonusSpecialBaseView { protected override int LineIconCount => 7; }
public class Event16121501LoginBonusView : LoginBonusSpecialBaseView;
public class Event16122801LoginBonusView : LoginBonusSpecialBaseView { protected override int LineIconCount => 6; }
public class Event17020801LoginBonusView : LoginBonusSpecialBaseView;
public class Event17022802LoginBonusView : LoginBonusSpecialBaseView { protected override int LineIconCount => 6; }
public class Event17031602LoginBonusView : LoginBonusSpecialBaseView { protected override int LineIconCount => 6; }
