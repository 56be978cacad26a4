export { ChannelDetails } from './channel-details'
export { ChannelJoinButton, isHttpsUrl, JoinButton } from './join-button'
export { NextMeetingCard, useNextMeetingTime } from './next-meeting-card'
